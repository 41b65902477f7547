declare module '@/core/client/schema' {
  interface ServerFunctions {
    'ai-assistant':
      | { body: { action: 'access' }; result: { allowed: boolean; processor: string | null } }
      | {
          body: { action: 'chat'; message: string; conversation_id: string | null; organization_id: string }
          /** the answer in Markdown and its conversation, or why there is none */
          result: { message?: string; conversation_id?: string; error?: string }
        }
      | {
          body: { action: 'list_conversations'; organization_id: string }
          result: { conversations: { id: string; title: string }[] }
        }
      | {
          body: { action: 'get_messages'; conversation_id: string; organization_id: string }
          result: { messages: { role: 'user' | 'assistant' | 'system'; content: string }[] }
        }
      | { body: { action: 'delete_conversation'; conversation_id: string; organization_id: string }; result: object }
    /** Whoever has an account becomes a partner with it. */
    'become-partner': {
      body: { contact_name: string; company_name?: string; phone?: string }
      result: { success: true }
    }
    /** The administrator is somebody new, who can sign in at once, or has an account already. */
    'admin-create-organization': {
      body: {
        organizationName: string
        adminEmail: string | null
        adminPassword: string | null
        adminName: string | null
        existingUserId: string | null
      }
      result: { organizationId: string }
    }
    'saas-invoice':
      | { body: { action: 'download'; invoice_id: string; format: 'pdf' | 'xml' }; result: Blob }
      | { body: { action: 'send_to_ksef' | 'send_email'; invoice_id: string }; result: { error?: string } }
    'admin-confirm-user': { body: { userId: string }; result: { error?: string } }
    'admin-reset-password':
      | { body: { action: 'send_reset_email'; email: string }; result: { error?: string } }
      | {
          body: { action: 'generate_new_password'; userId: string; email: string }
          /** told once, for the operator to pass on */
          result: { newPassword?: string; error?: string }
        }
  }
}

export {}
