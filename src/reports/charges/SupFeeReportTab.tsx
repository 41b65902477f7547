import { ChargeReportTab } from './ChargeReportTab'

/** The fees for single-use packaging. */
export default function SupFeeReportTab() {
  return <ChargeReportTab charge="sup" />
}
