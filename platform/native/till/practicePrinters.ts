import { readFileSync, writeFileSync } from 'node:fs'
import { asPicture, type Counters, elzab, escPos, newCounters, novitus, type Paper, posnet, Printer } from '../printers'

export interface PracticePrinter {
  printer: Printer
  port: number
}

const HIGHER = 10_000

/** On its usual port, or 10000 above it where that is taken or kept for the system. */
async function listen(printer: Printer): Promise<number | null> {
  for (const port of [printer.model.port, printer.model.port + HIGHER])
    try {
      return await printer.listen(port)
    } catch {
      // the next one may be free
    }
  return null
}

/** One printer for each language, on this computer alone; what they have counted outlasts them in a file. */
export async function startPracticePrinters(
  file: string,
  onPaper: (printer: Printer, picture: string) => void,
): Promise<PracticePrinter[]> {
  const counters: Record<string, Counters> = {}
  try {
    Object.assign(counters, JSON.parse(readFileSync(file, 'utf8')))
  } catch {
    // they are new
  }
  const keep = () => {
    try {
      writeFileSync(file, JSON.stringify(counters))
    } catch (error) {
      // a full disk ends no sale
      console.error('The counters of the practice printers are not kept:', error)
    }
  }
  const started: PracticePrinter[] = []
  for (const model of [posnet, novitus, elzab, escPos]) {
    const printer = new Printer(model, (counters[model.name] ??= newCounters()))
    const port = await listen(printer)
    if (port === null) continue
    started.push({ printer, port })
    printer.onPaper = (paper: Paper) => {
      // nobody looks at a hundred papers
      printer.papers.splice(0, printer.papers.length - 20)
      // a receipt is counted before it is answered
      setImmediate(keep)
      onPaper(printer, asPicture(paper))
    }
  }
  return started
}
