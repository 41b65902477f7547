/*
 * Gives uber_eats the staff actions that platformManager builds.
 */
import { platformManager } from '../acts/platformManager'

export default platformManager('uber_eats')
