import { loadCode, pictureOf, wrap } from '@/core/documents/labels/drawing'
import { equipmentPath, nameOf } from '../record/equipment'

/** Where a label leads: to the page of the piece. */
export const equipmentAddress = (id: string) => window.location.origin + equipmentPath(id)

const [WIDTH, HEIGHT, CODE, EDGE] = [380, 480, 300, 40]

interface Line {
  text: string
  style: string
  /** in pixels */
  size: number
  colour: string
}

/** A label to stick on a piece, as a PNG picture. What is too long for a line goes on in the next one. */
export async function drawEquipmentLabel(
  thing: { id: string; brand: string; model: string; unique_code: string; equipment_type: string },
  { noName, code }: { noName: string; code: string },
): Promise<Blob> {
  const picture = await loadCode(equipmentAddress(thing.id), CODE, 0)
  const canvas = document.createElement('canvas')
  const pen = canvas.getContext('2d')!
  const said: Line[] = [
    { text: nameOf(thing) || noName, style: 'bold', size: 20, colour: 'black' },
    { text: `${code}: ${thing.unique_code}`, style: '', size: 16, colour: '#666666' },
    { text: thing.equipment_type, style: '', size: 14, colour: '#0ea5e9' },
  ]
  const fontOf = ({ style, size }: Line) => `${style} ${size}px Arial, sans-serif`
  const lines = said.flatMap((line) => {
    pen.font = fontOf(line)
    return wrap(line.text, WIDTH - 20, (words) => pen.measureText(words).width).map((text) => ({ ...line, text }))
  })
  canvas.width = WIDTH
  canvas.height = HEIGHT + 25 * (lines.length - said.length)
  pen.fillStyle = 'white'
  pen.fillRect(0, 0, canvas.width, canvas.height)
  pen.drawImage(picture, EDGE, EDGE, CODE, CODE)
  pen.textAlign = 'center'
  for (const [place, line] of lines.entries()) {
    pen.font = fontOf(line)
    pen.fillStyle = line.colour
    // one long word is pressed together
    pen.fillText(line.text, WIDTH / 2, 375 + 25 * place, WIDTH - 20)
  }
  return pictureOf(canvas)
}
