export { grossToNet, netToGross, round2, roundBothWays, toGrosze, vatPercent, VAT_RATE_OPTIONS } from './money'
