export { AiChatWidget } from './AiChatWidget'
export { AssistantText } from './AssistantText'
export { toInternalDashboardPath } from './links'
export { useAssistantAccess } from './useAssistantAccess'
