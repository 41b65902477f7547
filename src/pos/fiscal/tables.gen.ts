// Made by "npm run types" from the room's SQL. Change that, not this.
export {}
declare module '@/core/client/schema' {
  interface Tables {
    midnight_fiscal_signals: {
      row: {
        id: string
      }
      secret: unknown
      filled: 'id'
      closed: { add: string; change: string }
      relations: Relations.midnight_fiscal_signals
    }
    pos_daily_report_confirmations: {
      row: {
        id: string
        organization_id: string
        branch_id: string | null
        terminal_id: string | null
        report_date: string | null
        confirmed_by: string | null
      }
      secret: unknown
      filled: 'id'
      closed: { add: string; change: string }
      relations: Relations.pos_daily_report_confirmations
    }
    pos_order_item_deposits: {
      row: {
        deposit_name: string | null
        quantity: number | null
        unit_amount: number | null
        total_amount: number | null
        id: string
        deposit_type_id: string | null
      }
      secret: unknown
      filled: 'id'
      closed: { add: string; change: string }
      relations: Relations.pos_order_item_deposits
    }
    printer_logs: {
      row: {
        id: string
        organization_id: string
        branch_id: string | null
        order_id: string | null
        user_id: string | null
        event_type: "print_success" | "print_error" | "ip_rediscovered" | null
        error_message: string | null
        printer_model: string | null
        printer_ip: string | null
        receipt_items: Shaped<'printer_logs.receipt_items'> | null
        payment_method: string | null
        total_amount: number | null
        metadata: Shaped<'printer_logs.metadata'> | null
      }
      secret: unknown
      filled: 'id'
      closed: { add: string; change: string }
      relations: Relations.printer_logs
    }
  }
  namespace Relations {
    interface branches {
      pos_daily_report_confirmations_branch_id_fkey: Many<'pos_daily_report_confirmations'>
      pos_daily_report_confirmations: Many<'pos_daily_report_confirmations'>
      printer_logs_branch_id_fkey: Many<'printer_logs'>
      printer_logs: Many<'printer_logs'>
    }
    interface midnight_fiscal_signals {
    }
    interface organizations {
      pos_daily_report_confirmations_organization_id_fkey: Many<'pos_daily_report_confirmations'>
      pos_daily_report_confirmations: Many<'pos_daily_report_confirmations'>
      printer_logs_organization_id_fkey: Many<'printer_logs'>
      printer_logs: Many<'printer_logs'>
    }
    interface pos_daily_report_confirmations {
      branch_id: One<'branches'>
      pos_daily_report_confirmations_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      organization_id: One<'organizations'>
      pos_daily_report_confirmations_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      terminal_id: One<'pos_terminals'>
      pos_daily_report_confirmations_terminal_id_fkey: One<'pos_terminals'>
      pos_terminals: One<'pos_terminals'>
    }
    interface pos_order_item_deposits {
    }
    interface pos_orders {
      printer_logs_order_id_fkey: Many<'printer_logs'>
      printer_logs: Many<'printer_logs'>
    }
    interface pos_terminals {
      pos_daily_report_confirmations_terminal_id_fkey: Many<'pos_daily_report_confirmations'>
      pos_daily_report_confirmations: Many<'pos_daily_report_confirmations'>
    }
    interface printer_logs {
      branch_id: One<'branches'>
      printer_logs_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      order_id: One<'pos_orders'>
      printer_logs_order_id_fkey: One<'pos_orders'>
      pos_orders: One<'pos_orders'>
      organization_id: One<'organizations'>
      printer_logs_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
  }
}
