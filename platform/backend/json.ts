import { Refusal } from './refusal'

const most = {
  /** lists and records inside each other: the database reads deeper ones at the cost of its stack */
  depth: 100,
  /** lists and records in all: ten megabytes of empty ones take seconds to read */
  parts: 200_000,
  /** what commas part: two million short texts in one list take a second to pass on */
  values: 300_000,
}

/** Reads JSON from outside. What would take long to read is refused before it is read. */
export function readJson(text: string): unknown {
  let depth = 0
  let parts = 0
  let values = 0
  for (let at = 0; at < text.length; at++) {
    switch (text.charCodeAt(at)) {
      case 0x22: // "
        at = endOfText(text, at)
        break
      case 0x5b: // [
      case 0x7b: // {
        if (++depth > most.depth) throw new Refusal(400, '22023', 'The request is nested too deeply')
        if (++parts > most.parts) throw new Refusal(400, '54000', 'The request has too many parts')
        break
      case 0x2c: // ,
        if (++values > most.values) throw new Refusal(400, '54000', 'The request has too many parts')
        break
      case 0x5d: // ]
      case 0x7d: // }
        depth--
    }
  }
  try {
    return JSON.parse(text)
  } catch {
    throw new Refusal(400, '22023', 'The request is not JSON')
  }
}

/** Where the text that begins at this place ends: photos come as long ones. */
function endOfText(text: string, start: number): number {
  for (let end = text.indexOf('"', start + 1); end > 0; end = text.indexOf('"', end + 1)) {
    let signs = 0
    while (text.charCodeAt(end - 1 - signs) === 0x5c) signs++
    if (signs % 2 === 0) return end
  }
  return text.length
}
