/*
 * Sets up the shared handling of platformCalls for uber_eats.
 */
import { platformCalls } from '../calls/takeCall'

export default platformCalls('uber_eats')
