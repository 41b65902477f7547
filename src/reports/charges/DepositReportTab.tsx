import { ChargeReportTab } from './ChargeReportTab'

/** The statutory deposits on returnable packaging. */
export default function DepositReportTab() {
  return <ChargeReportTab charge="deposits" />
}
