import { drawCode, writeSvg } from '@/core/documents/codeDrawing'

/** Where the label of a cooling device leads: to the form for its next temperature. */
export const deviceAddress = (id: string) => `${window.location.origin}/dashboard/haccp?device_id=${id}`

export const CODE_WIDTH = 200

/** Words in lines no wider than allowed; a longer word has a line of its own. */
export function wrap(text: string, width: number, measure: (line: string) => number): string[] {
  const lines = ['']
  for (const [index, word] of text.split(' ').entries()) {
    const longer = `${lines.at(-1)!}${word} `
    if (index > 0 && measure(longer) > width) lines.push(`${word} `)
    else lines[lines.length - 1] = longer
  }
  return lines
}

const load = (svg: string) =>
  new Promise<HTMLImageElement>((resolve, reject) => {
    const image = new Image()
    image.addEventListener('load', () => resolve(image))
    image.addEventListener('error', () => reject(new Error('The code cannot be drawn')))
    image.src = `data:image/svg+xml;base64,${btoa(svg)}`
  })

/** A label to stick on a device, as a PNG picture: its code, its name and what the code is for. */
export async function drawLabel(device: { id: string; name: string }, caption: string): Promise<Blob> {
  const code = await load(writeSvg(drawCode(deviceAddress(device.id)), CODE_WIDTH))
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
  return new Promise((resolve, reject) =>
    canvas.toBlob(
      (picture) => (picture ? resolve(picture) : reject(new Error('The label cannot be drawn'))),
      'image/png',
    ),
  )
}
