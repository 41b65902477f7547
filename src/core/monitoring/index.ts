export { initErrorMonitoring, reportMonitoringMessage, setMonitoringUser } from './monitoring'
