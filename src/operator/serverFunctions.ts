declare module '@/core/client/schema' {
  interface ServerFunctions {
    'ai-assistant':
      | { body: { action: 'access' }; result: { allowed: boolean } }
      | {
          body: { action: 'chat'; message: string; conversation_id: string | null; organization_id: string }
          /** the answer in Markdown and its conversation, or why there is none */
          result: { message?: string; conversation_id?: string; error?: string }
        }
  }
}

export {}
