export {
  initErrorMonitoring,
  reportMonitoringException,
  reportMonitoringMessage,
  setMonitoringUser,
} from './monitoring'
