interface Listener {
  heard: (payload: string) => void
  missed: () => void
}

/** Who waits for notifications on which channel. */
export class Listeners {
  private readonly channels = new Map<string, Set<Listener>>()

  add(channel: string, heard: Listener['heard'], missed: Listener['missed'] = () => {}): () => void {
    const own = { heard, missed }
    const all = this.channels.get(channel) ?? new Set()
    this.channels.set(channel, all.add(own))
    return () => {
      all.delete(own)
      if (all.size === 0 && this.channels.get(channel) === all) this.channels.delete(channel)
    }
  }

  tell(channel: string, payload: string): void {
    for (const { heard } of this.channels.get(channel) ?? []) queueMicrotask(() => heard(payload))
  }

  /** A new session hears the channels; what was said between the old one and this nobody has heard. */
  tellMissed(): void {
    for (const all of this.channels.values()) for (const { missed } of all) queueMicrotask(missed)
  }

  /** What a session runs to hear the channel, or to hear it no longer. */
  statement(channel: string): string {
    return `${this.channels.has(channel) ? 'listen' : 'unlisten'} "${channel.replaceAll('"', '""')}"`
  }

  /** What a new session runs. */
  statements(): string[] {
    return [...this.channels.keys()].map((channel) => this.statement(channel))
  }
}
