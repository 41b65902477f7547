/** The library that writes PDF files, as far as it is used here; it brings no types of its own. */
declare module 'pdfmake/build/pdfmake.js' {
  const writer: {
    addVirtualFileSystem: (files: Record<string, string>) => void
    addFontContainer: (container: object) => void
    setFonts: (fonts: Record<string, { normal: string; bold: string }>) => void
    setUrlAccessPolicy: (isAllowed: (url: string) => boolean) => void
    createPdf: (definition: object) => {
      getBuffer: () => Promise<Uint8Array>
      getStream: () => Promise<import('./pdfDocument').PdfPen>
    }
  }
  export default writer
}

/** The measures of the typeface that every PDF reader has. */
declare module 'pdfmake/build/standard-fonts/Helvetica.js' {
  const container: object
  export default container
}
