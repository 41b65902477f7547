/** A QR code as a picture for a document. Fails when the text is too long for one. */
export async function qrCode(text: string): Promise<string> {
  const { toDataURL } = await import('./pdfWriter')
  return toDataURL(text, { errorCorrectionLevel: 'M', margin: 1, width: 200 })
}
