import { loadCode, pictureOf, wrap } from '@/core/documents/labels/drawing'

/** Where the label of a cooling device leads: to the form for its next temperature. */
export const deviceAddress = (id: string) => `${window.location.origin}/dashboard/haccp?device_id=${id}`

const CODE_WIDTH = 200

/** A label to stick on a device, as a PNG picture: its code, its name and what the code is for. */
export async function drawLabel(device: { id: string; name: string }, caption: string): Promise<Blob> {
  const code = await loadCode(deviceAddress(device.id), CODE_WIDTH)
  const size = code.width || CODE_WIDTH
  const canvas = document.createElement('canvas')
  canvas.width = Math.max(size + 40, 320)
  canvas.height = size + 160
  const pen = canvas.getContext('2d')!
  pen.fillStyle = 'white'
  pen.fillRect(0, 0, canvas.width, canvas.height)
  pen.drawImage(code, (canvas.width - size) / 2, 20, size, size)
  pen.textAlign = 'center'
  pen.fillStyle = 'black'
  pen.font = 'bold 20px Arial'
  pen.fillText(device.name, canvas.width / 2, size + 60)
  pen.fillStyle = '#555'
  pen.font = '12px Arial'
  const lines = wrap(caption, canvas.width - 40, (line) => pen.measureText(line).width)
  for (const [index, line] of lines.entries()) pen.fillText(line, canvas.width / 2, size + 90 + 16 * index)
  return pictureOf(canvas)
}
