export {
  initErrorMonitoring,
  reportMonitoringException,
  reportMonitoringMessage,
  type ReportOptions,
  setMonitoringUser,
} from './monitoring'
