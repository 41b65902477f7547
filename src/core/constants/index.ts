export { CASH_DENOMINATIONS } from './cashDenominations'
export { DELIVERY_PLATFORMS, PLATFORM_TO_SOURCE, SOURCE_TO_PLATFORM, type DeliveryPlatform } from './deliveryPlatforms'
