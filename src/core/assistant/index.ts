export { AiChatWidget } from './AiChatWidget'
export { useAssistantAccess, useAssistantProcessor } from './useAssistantAccess'
