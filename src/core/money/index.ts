export {
  grossToNet,
  netToGross,
  NOT_SUBJECT,
  round2,
  roundBothWays,
  toGrosze,
  vatPercent,
  VAT_RATE_OPTIONS,
} from './money'
