/** Reads pictures where there is no browser; the package describes it with no types of its own. */
declare module 'pdfjs-dist/image_decoders/pdf.image_decoders.mjs' {
  export class JpegImage {
    width: number
    height: number
    parse(file: Uint8Array): void
    getData(wanted: { width: number; height: number; forceRGBA: true }): Uint8ClampedArray
  }
}
