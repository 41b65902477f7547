export { SellingMatter } from './branch/selling/SellingMatter'
export { suggestProductMatch } from './branch/b2b/suggestProductMatch'
export { BillingForm } from './settings/organization/BillingForm'
