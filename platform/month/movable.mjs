// Loaded before everything else (node --import), by every thread of the program: the embedded database reads the same
// clock. Only the played month starts this way; the product's own server has no clock that anybody could move.
import { getEnvironmentData, isMainThread, setEnvironmentData } from 'node:worker_threads'

const name = 'month-clock'
if (isMainThread) {
  const ahead = new Float64Array(new SharedArrayBuffer(8))
  ahead[0] = Number(process.env.MONTH_AHEAD ?? 0)
  setEnvironmentData(name, ahead)
  // a thread that is started without options of its own still reads these
  process.env.NODE_OPTIONS = `${process.env.NODE_OPTIONS ?? ''} --import ${import.meta.url}`
}
/** by how many milliseconds the clock of all threads differs from the machine's */
const moved = getEnvironmentData(name)

const MachineDate = Date
globalThis.Date = class Date extends MachineDate {
  constructor(...told) {
    super(...(told.length === 0 ? [MachineDate.now() + moved[0]] : told))
  }
  static now() {
    return MachineDate.now() + moved[0]
  }
}

/** Sets the clock to a moment, from which it goes on. */
globalThis.setClock = (moment) => {
  moved[0] = moment - MachineDate.now()
}
