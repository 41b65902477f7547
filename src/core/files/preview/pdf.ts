// the build for older browsers: phones are not renewed every year
import { getDocument, GlobalWorkerOptions, type PDFDocumentProxy } from 'pdfjs-dist/legacy/build/pdf.mjs'
import jbig2 from 'pdfjs-dist/wasm/jbig2.wasm?url'
import openjpeg from 'pdfjs-dist/wasm/openjpeg.wasm?url'
import qcms from 'pdfjs-dist/wasm/qcms_bg.wasm?url'
// oxlint-disable-next-line import/default -- the bundler gives the address of the built worker
import workerUrl from './pdfWorker.ts?worker&url'

GlobalWorkerOptions.workerSrc = workerUrl

const DECODERS: Record<string, string> = { 'jbig2.wasm': jbig2, 'openjpeg.wasm': openjpeg, 'qcms_bg.wasm': qcms }

/** Scanned documents hold pictures of kinds that browsers do not know. */
class Decoders {
  async fetch({ filename }: { filename: string }): Promise<Uint8Array> {
    const url = DECODERS[filename]
    if (!url) throw new Error(`${filename} is not part of this application`)
    return new Uint8Array(await (await fetch(url)).arrayBuffer())
  }
}

export type PdfDocument = PDFDocumentProxy

export const openPdf = (url: string) => getDocument({ url, BinaryDataFactory: Decoders })
