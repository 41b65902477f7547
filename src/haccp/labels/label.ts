import { loadCode, pictureOf, wrap } from '@/core/documents/labels/drawing'

/** Where the label of a cooling device leads: to the form for its next temperature. */
export const deviceAddress = (id: string) => `${window.location.origin}/dashboard/haccp?device_id=${id}`

const CODE_WIDTH = 200
const [NAME_FONT, CAPTION_FONT] = ['bold 20px Arial', '12px Arial']
const NAME_LINE = 24

/** A label to stick on a device, as a PNG picture: its code, its name and what the code is for. */
export async function drawLabel(device: { id: string; name: string }, caption: string): Promise<Blob> {
  const code = await loadCode(deviceAddress(device.id), CODE_WIDTH)
  const size = code.width || CODE_WIDTH
  const canvas = document.createElement('canvas')
  const width = Math.max(size + 40, 320)
  const pen = canvas.getContext('2d')!
  const linesIn = (font: string, text: string) => {
    pen.font = font
    return wrap(text, width - 40, (line) => pen.measureText(line).width)
  }
  const names = linesIn(NAME_FONT, device.name)
  const words = linesIn(CAPTION_FONT, caption)
  // a long name takes more lines, and the label grows by them
  const below = size + 60 + NAME_LINE * (names.length - 1)

  // a canvas forgets its settings with its size
  canvas.width = width
  canvas.height = below + 100
  pen.fillStyle = 'white'
  pen.fillRect(0, 0, width, canvas.height)
  pen.drawImage(code, (width - size) / 2, 20, size, size)
  pen.textAlign = 'center'
  pen.fillStyle = 'black'
  pen.font = NAME_FONT
  for (const [index, line] of names.entries()) pen.fillText(line, width / 2, size + 60 + NAME_LINE * index)
  pen.fillStyle = '#555'
  pen.font = CAPTION_FONT
  for (const [index, line] of words.entries()) pen.fillText(line, width / 2, below + 30 + 16 * index)
  return pictureOf(canvas)
}
