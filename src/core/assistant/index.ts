export { AiChatWidget } from './AiChatWidget'
export { toInternalDashboardPath } from './links'
