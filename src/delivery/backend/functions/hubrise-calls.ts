/*
 * Handles hubrise calls, with hearStatus and keepRefusedCall as extra handlers.
 */
import { keepRefusedCall } from '../calls/fetchCalls'
import { platformCalls } from '../calls/takeCall'
import { hearStatus } from '../connection/hearStatus'

export default platformCalls('hubrise', { hear: hearStatus, doubt: keepRefusedCall })
