/** The id of a player or a legion is a number, and in its last twelve bits the server on which it was made. */
export const idOn = (server: number, number: number) => number * 4096 + server

export const homeOf = (id: number) => id & 4095

export const numberOf = (id: number) => Math.floor(id / 4096)
