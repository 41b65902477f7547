export { AiChatWidget } from './AiChatWidget'
export { toInternalDashboardPath } from './links'
export { useAssistantAccess, useAssistantProcessor } from './useAssistantAccess'
