/**
 * Labels the bytes as PDF without checking that they are one.
 */
export const asPdf = (bytes: Uint8Array): Blob => new Blob([bytes as BlobPart], { type: 'application/pdf' })
