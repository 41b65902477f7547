const KIB = 1024
const MIB = KIB * KIB

/** "1.5 MB", or whole kilobytes, at least one. */
export const formatByteSize = (bytes: number): string =>
  bytes >= MIB ? `${(bytes / MIB).toFixed(1)} MB` : `${Math.max(1, Math.round(bytes / KIB))} kB`
