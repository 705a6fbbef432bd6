/** Limits how many heroes an address can create per minute, so that no script fills a server. */
export class Newcomers {
  private minute = 0
  private readonly counts = new Map<string, number>()

  constructor(private readonly most: number) {}

  /** Counts a new hero. Returns false if there are too many. */
  admit(address: string) {
    const minute = Math.floor(Date.now() / 60_000)
    if (minute !== this.minute) this.counts.clear()
    this.minute = minute
    const count = (this.counts.get(address) ?? 0) + 1
    this.counts.set(address, count)
    return count <= this.most
  }
}
