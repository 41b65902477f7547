import type { BUSINESS_TYPES, LOCATION_COUNTS } from './chat/leadFields'

declare module '@/core/client/schema' {
  interface ServerFunctions {
    'marketing-assistant': {
      body: {
        conversation_id: string | null
        visitor_id: string
        message: string
        /** as the page shows it; of this the server takes in only what it has not heard yet */
        history: { role: 'user' | 'assistant'; content: string }[]
        utm: { source?: string; medium?: string; campaign?: string }
        referer?: string
        user_agent: string
      }
      /** A refusal has `error`, the visitor's text, in place of the first two. */
      result: { conversation_id: string; reply: string; show_lead_form: boolean }
    }
    'marketing-lead': {
      body: {
        conversation_id: string | null
        name: string
        email: string
        phone?: string
        business_type?: keyof typeof BUSINESS_TYPES
        location_count?: keyof typeof LOCATION_COUNTS
        pain_point?: string
      }
      result: { message: string }
    }
  }
}
