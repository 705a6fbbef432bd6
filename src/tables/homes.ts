/** Builds the id of a player or legion. Its last twelve bits are the server on which it was created. */
export const idOn = (server: number, number: number) => number * 4096 + server

export const homeOf = (id: number) => id & 4095

export const numberOf = (id: number) => Math.floor(id / 4096)
