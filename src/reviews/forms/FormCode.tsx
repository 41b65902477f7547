/*
 * Shows the code for a form's address and offers it as a PNG or SVG file. One drawing, made from
 * the address, feeds the picture and both downloads, so all three carry the same code.
 */
import { useLanguage } from '@/core/texts'
import { type Drawing, drawCode, writeSvg } from '@/core/documents/codeDrawing'
import { CodePicture } from '@/core/documents/CodePicture'
import { saveFile } from '@/core/files'
import { isThisMachine } from '@/core/network'
import { Alert, Button, notify } from '@/core/ui'

const PNG_SIZE = 1024
const SHOWN_SIZE = 160

/**
 * Resolves to null both when there is no 2D context and when toBlob yields nothing, so the caller
 * has one case of failure to report.
 */
function drawPng({ size, path }: Drawing): Promise<Blob | null> {
  const canvas = document.createElement('canvas')
  canvas.width = canvas.height = PNG_SIZE
  const context = canvas.getContext('2d')
  if (!context) return Promise.resolve(null)
  context.fillStyle = '#fff'
  // A new canvas is transparent, so the white ground has to be painted. It is done before the
  // scaling, while one unit is still one pixel.
  context.fillRect(0, 0, PNG_SIZE, PNG_SIZE)
  context.fillStyle = '#000'
  // The path is drawn in units of the drawing's own size. With a size of 32, each unit becomes
  // 1024 / 32 = 32 pixels and the code fills the whole canvas.
  context.scale(PNG_SIZE / size, PNG_SIZE / size)
  context.fill(new Path2D(path))
  return new Promise((resolve) => canvas.toBlob(resolve))
}

/** The code that stands on the tables. */
export function FormCode({ address, name }: { address: string; name: string }) {
  const { t } = useLanguage()
  const drawing = drawCode(address)
  const downloadQrPng = async () => {
    const file = await drawPng(drawing)
    if (file) saveFile(file, `${name}.png`)
    else notify.error(t('googleReviews.forms.noPng'))
  }
  const downloadQrSvg = () =>
    saveFile(new Blob([writeSvg(drawing, PNG_SIZE)], { type: 'image/svg+xml;charset=utf-8' }), `${name}.svg`)
  return (
    <aside className="k-qr-card">
      <CodePicture drawing={drawing} size={SHOWN_SIZE} label={t('googleReviews.forms.code')} />
      <p>{t('googleReviews.forms.codeNote')}</p>
      {isThisMachine() && <Alert variant="wait">{t('googleReviews.forms.onlyHere')}</Alert>}
      <Button onClick={downloadQrPng}>{t('googleReviews.forms.png')}</Button>
      <Button onClick={downloadQrSvg}>{t('googleReviews.forms.svg')}</Button>
    </aside>
  )
}
