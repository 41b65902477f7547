import writer from 'pdfmake/build/pdfmake.js'
import helvetica from 'pdfmake/build/standard-fonts/Helvetica.js'
import { toDataURL } from 'qrcode'

writer.addFontContainer(helvetica)
// pictures and fonts come with the document, never from an address written in it
writer.setUrlAccessPolicy(() => false)

export { toDataURL, writer }
