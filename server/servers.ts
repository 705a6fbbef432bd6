/** The status of a server on the login screen. Only debug accounts may enter one under maintenance. */
export const ServerStatus = { full: 0, open: 1, maintenance: 2 } as const

/** The servers that this process runs. A full one accepts no new players. */
export const gameServers: readonly { id: number; name: string; status: number; opens: string }[] = [
  { id: 1, name: '晨星', status: ServerStatus.open, opens: '2026-01-10' },
  { id: 2, name: '流萤', status: ServerStatus.open, opens: '2026-02-14' },
  { id: 3, name: '长风', status: ServerStatus.full, opens: '2026-03-20' },
  { id: 4, name: '落霞', status: ServerStatus.maintenance, opens: '2026-04-25' },
  { id: 5, name: '听雪', status: ServerStatus.open, opens: '2099-12-01' },
]

/** Groups of servers whose players meet in fights across servers. Each group is named after its first server. */
export const serverGroups: readonly { servers: readonly number[]; level: number }[] = [
  { servers: [1, 2], level: 2 },
  { servers: [3, 4], level: 1 },
]

/** The servers that play together with this one, including itself. */
export const groupOf = (sid: number): readonly number[] =>
  serverGroups.find(({ servers }) => servers.includes(sid))?.servers ?? [sid]
