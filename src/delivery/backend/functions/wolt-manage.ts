/*
 * Gives wolt the staff actions that platformManager builds.
 */
import { platformManager } from '../acts/platformManager'

export default platformManager('wolt')
