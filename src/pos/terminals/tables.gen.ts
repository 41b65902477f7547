// Made by "npm run types" from the room's SQL. Change that, not this.
export {}
declare module '@/core/client/schema' {
  interface Tables {
    payment_terminals: {
      row: {
        id: string
        provider: "eservice" | "app2app" | "gptom" | "ingenico" | null
        terminal_ip: string | null
        terminal_port: number | null
        cash_register_id: string | null
        terminal_tid: string | null
        app2app_brand: "eservice" | "gptom" | null
        app2app_env: "prod" | "dev" | "stage" | null
        tips_enabled: boolean | null
        tip_mode: "terminal" | "cashier" | null
        cashback_enabled: boolean | null
        cashback_max: number | null
        organization_id: string
        branch_id: string | null
        name: string | null
        is_active: boolean | null
        connection_type: "lan" | "app2app" | "cloud" | null
        gptom_tid: string | null
        gptom_api_key: string | null
        ingenico_merchant_id: string | null
        ingenico_terminal_code: string | null
        terminal_model: "pax_a35" | "sunmi_p3" | "other" | null
        terminal_mid: string | null
        created_at: string
      }
      secret: unknown
      filled: 'id' | 'created_at'
      closed: { add: string; change: string }
      relations: Relations.payment_terminals
    }
    payment_transactions: {
      row: {
        id: string
        pos_order_id: string | null
        idempotency_key: string | null
        branch_id: string | null
        payment_terminal_id: string | null
        transaction_type: "CARD" | "BLIK_PAYMENT" | "REFUND" | "REVERSAL" | null
        amount: number | null
        status: "waiting" | "confirmed" | "failed" | "cancelled" | null
        result: "ACCEPTED" | "DECLINED" | "CANCELLED" | null
        channel: string | null
        terminal_transaction_number: string | null
        gptom_transaction_id: string | null
        tip_amount: number | null
        cashback_amount: number | null
        created_at: string
        currency: string | null
        error_message: string | null
        masked_pan: string | null
        auth_code: string | null
        total_amount: number | null
        dcc_currency: string | null
        dcc_amount: number | null
        dcc_exchange_rate: number | null
      }
      secret: unknown
      filled: 'id' | 'created_at'
      closed: { add: string; change: string }
      relations: Relations.payment_transactions
    }
    pos_user_payment_terminal: {
      row: {
        id: string
        user_id: string | null
        organization_id: string
        branch_id: string | null
        payment_terminal_id: string | null
        updated_at: string
      }
      secret: unknown
      filled: 'id' | 'updated_at'
      closed: { add: string; change: string }
      relations: Relations.pos_user_payment_terminal
    }
  }
  namespace Relations {
    interface branches {
      payment_terminals_branch_id_fkey: Many<'payment_terminals'>
      payment_terminals: Many<'payment_terminals'>
      payment_transactions_branch_id_fkey: Many<'payment_transactions'>
      payment_transactions: Many<'payment_transactions'>
      pos_user_payment_terminal_branch_id_fkey: Many<'pos_user_payment_terminal'>
      pos_user_payment_terminal: Many<'pos_user_payment_terminal'>
    }
    interface organizations {
      payment_terminals_organization_id_fkey: Many<'payment_terminals'>
      payment_terminals: Many<'payment_terminals'>
      pos_user_payment_terminal_organization_id_fkey: Many<'pos_user_payment_terminal'>
      pos_user_payment_terminal: Many<'pos_user_payment_terminal'>
    }
    interface payment_terminals {
      branch_id: One<'branches'>
      payment_terminals_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      organization_id: One<'organizations'>
      payment_terminals_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      payment_transactions_payment_terminal_id_fkey: Many<'payment_transactions'>
      payment_transactions: Many<'payment_transactions'>
      pos_user_payment_terminal_payment_terminal_id_fkey: Many<'pos_user_payment_terminal'>
      pos_user_payment_terminal: Many<'pos_user_payment_terminal'>
    }
    interface payment_transactions {
      branch_id: One<'branches'>
      payment_transactions_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      payment_terminal_id: One<'payment_terminals'>
      payment_transactions_payment_terminal_id_fkey: One<'payment_terminals'>
      payment_terminals: One<'payment_terminals'>
      pos_order_id: One<'pos_orders'>
      payment_transactions_pos_order_id_fkey: One<'pos_orders'>
      pos_orders: One<'pos_orders'>
    }
    interface pos_orders {
      payment_transactions_pos_order_id_fkey: Many<'payment_transactions'>
      payment_transactions: Many<'payment_transactions'>
    }
    interface pos_user_payment_terminal {
      branch_id: One<'branches'>
      pos_user_payment_terminal_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      organization_id: One<'organizations'>
      pos_user_payment_terminal_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      payment_terminal_id: One<'payment_terminals'>
      pos_user_payment_terminal_payment_terminal_id_fkey: One<'payment_terminals'>
      payment_terminals: One<'payment_terminals'>
    }
  }
}
