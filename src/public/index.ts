export { getPricingPackage } from './pricing/offer'
