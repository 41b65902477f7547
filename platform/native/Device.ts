/*
 * Answers a question for the device's id with the browser's id.
 */
import { getBrowserId } from '../../src/core/native/browserId'
import type { Device } from '../../src/core/native/plugins'

const device: Device = { getId: () => Promise.resolve({ identifier: getBrowserId() }) }

export default device
