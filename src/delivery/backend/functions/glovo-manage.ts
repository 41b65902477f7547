/*
 * Gives glovo the staff actions that platformManager builds.
 */
import { platformManager } from '../platformManager'

export default platformManager('glovo')
