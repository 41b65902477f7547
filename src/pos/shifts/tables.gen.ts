// Made by "npm run types" from the room's SQL. Change that, not this.
export {}
declare module '@/core/client/schema' {
  interface Tables {
    pos_cashier_shifts: {
      row: {
        id: string
        branch_id: string | null
        status: "open" | "closed" | "verified" | null
        organization_id: string
        user_id: string | null
        cash_register_id: string | null
        terminal_id: string | null
        opened_at: string | null
        opening_cash: number | null
        cash_confirmed_at: string | null
        closed_at: string | null
        closing_cash: number | null
        expected_cash: number | null
        cash_difference: number | null
        terminal_card_amount: number | null
        card_difference: number | null
        declared_delivery_amount: number | null
        delivery_difference: number | null
        delivery_sales: Shaped<'pos_cashier_shifts.delivery_sales'> | null
        declared_transfer_amount: number | null
        transfer_difference: number | null
        pos_card_total: number | null
        pos_delivery_total: number | null
        pos_transfer_total: number | null
        cash_out: number | null
        direct_register_in: number | null
        direct_register_out: number | null
        notes_close: string | null
        orders_count: number | null
        total_sales: number | null
        total_cash_sales: number | null
        total_card_sales: number | null
        total_delivery_sales: number | null
        total_transfer_sales: number | null
        total_other_sales: number | null
        voided_count: number | null
        voided_amount: number | null
        voided_cash_sales: number | null
        voided_card_sales: number | null
        voided_delivery_sales: number | null
        voided_transfer_sales: number | null
        cash_orders_count: number | null
        card_orders_count: number | null
        delivery_orders_count: number | null
        transfer_orders_count: number | null
        verified_at: string | null
        attachments: Shaped<'pos_cashier_shifts.attachments'> | null
        created_at: string
      }
      secret: unknown
      filled: 'id' | 'created_at'
      closed: { add: string; change: string }
      relations: Relations.pos_cashier_shifts
    }
    pos_shift_cash_operations: {
      row: {
        shift_id: string | null
        organization_id: string
        operation_type: "cash_in" | "cash_out" | null
        amount: number | null
        reason: string | null
        created_by: string | null
        created_at: string | null
        id: string
      }
      secret: unknown
      filled: 'id'
      closed: { add: string; change: string }
      relations: Relations.pos_shift_cash_operations
    }
    pos_shift_denominations: {
      row: {
        id: string
        shift_id: string | null
        organization_id: string
        count_type: "opening" | "closing" | null
        denomination: number | null
        quantity: number | null
        total_value: number | null
      }
      secret: unknown
      filled: 'id'
      closed: { add: string; change: string }
      relations: Relations.pos_shift_denominations
    }
    reprint_requests: {
      row: {
        id: string
        order_id: string | null
        status: string | null
        requested_by: string | null
        branch_id: string | null
      }
      secret: unknown
      filled: 'id'
      closed: { add: string; change: string }
      relations: Relations.reprint_requests
    }
  }
  namespace Relations {
    interface branches {
      pos_cashier_shifts_branch_id_fkey: Many<'pos_cashier_shifts'>
      pos_cashier_shifts: Many<'pos_cashier_shifts'>
      reprint_requests_branch_id_fkey: Many<'reprint_requests'>
      reprint_requests: Many<'reprint_requests'>
    }
    interface cash_registers {
      pos_cashier_shifts_cash_register_id_fkey: Many<'pos_cashier_shifts'>
      pos_cashier_shifts: Many<'pos_cashier_shifts'>
    }
    interface organizations {
      pos_cashier_shifts_organization_id_fkey: Many<'pos_cashier_shifts'>
      pos_cashier_shifts: Many<'pos_cashier_shifts'>
      pos_shift_cash_operations_organization_id_fkey: Many<'pos_shift_cash_operations'>
      pos_shift_cash_operations: Many<'pos_shift_cash_operations'>
      pos_shift_denominations_organization_id_fkey: Many<'pos_shift_denominations'>
      pos_shift_denominations: Many<'pos_shift_denominations'>
    }
    interface pos_cashier_shifts {
      branch_id: One<'branches'>
      pos_cashier_shifts_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      cash_register_id: One<'cash_registers'>
      pos_cashier_shifts_cash_register_id_fkey: One<'cash_registers'>
      cash_registers: One<'cash_registers'>
      organization_id: One<'organizations'>
      pos_cashier_shifts_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      terminal_id: One<'pos_terminals'>
      pos_cashier_shifts_terminal_id_fkey: One<'pos_terminals'>
      pos_terminals: One<'pos_terminals'>
      user_id: One<'profiles'>
      pos_cashier_shifts_user_id_fkey: One<'profiles'>
      profiles: One<'profiles'>
      pos_shift_cash_operations_shift_id_fkey: Many<'pos_shift_cash_operations'>
      pos_shift_cash_operations: Many<'pos_shift_cash_operations'>
      pos_shift_denominations_shift_id_fkey: Many<'pos_shift_denominations'>
      pos_shift_denominations: Many<'pos_shift_denominations'>
    }
    interface pos_orders {
      reprint_requests_order_id_fkey: Many<'reprint_requests'>
      reprint_requests: Many<'reprint_requests'>
    }
    interface pos_shift_cash_operations {
      created_by: One<'profiles'>
      pos_shift_cash_operations_created_by_fkey: One<'profiles'>
      profiles: One<'profiles'>
      organization_id: One<'organizations'>
      pos_shift_cash_operations_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      shift_id: One<'pos_cashier_shifts'>
      pos_shift_cash_operations_shift_id_fkey: One<'pos_cashier_shifts'>
      pos_cashier_shifts: One<'pos_cashier_shifts'>
    }
    interface pos_shift_denominations {
      organization_id: One<'organizations'>
      pos_shift_denominations_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      shift_id: One<'pos_cashier_shifts'>
      pos_shift_denominations_shift_id_fkey: One<'pos_cashier_shifts'>
      pos_cashier_shifts: One<'pos_cashier_shifts'>
    }
    interface pos_terminals {
      pos_cashier_shifts_terminal_id_fkey: Many<'pos_cashier_shifts'>
      pos_cashier_shifts: Many<'pos_cashier_shifts'>
    }
    interface profiles {
      pos_cashier_shifts_user_id_fkey: Many<'pos_cashier_shifts'>
      pos_cashier_shifts: Many<'pos_cashier_shifts'>
      pos_shift_cash_operations_created_by_fkey: Many<'pos_shift_cash_operations'>
      pos_shift_cash_operations: Many<'pos_shift_cash_operations'>
    }
    interface reprint_requests {
      branch_id: One<'branches'>
      reprint_requests_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      order_id: One<'pos_orders'>
      reprint_requests_order_id_fkey: One<'pos_orders'>
      pos_orders: One<'pos_orders'>
    }
  }
}
