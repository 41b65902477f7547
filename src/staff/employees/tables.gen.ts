// Made by "npm run types" from the room's SQL. Change that, not this.
export {}
declare module '@/core/client/schema' {
  interface Tables {
    contract_hourly_rates: {
      row: {
        id: string
        contract_id: string
        organization_id: string
        user_id: string
        rate_name: string
        hourly_rate: number
        is_active: boolean
        corrected_since: string | null
      }
      secret: unknown
      filled: 'id' | 'organization_id' | 'user_id' | 'is_active'
      closed: { add: never; change: never }
      relations: Relations.contract_hourly_rates
    }
    employee_branches: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        user_id: string
      }
      secret: unknown
      filled: 'id'
      closed: { add: never; change: string }
      relations: Relations.employee_branches
    }
    employee_contracts: {
      row: {
        id: string
        organization_id: string
        user_id: string
        contract_type: "umowa_o_prace" | "umowa_zlecenie" | "umowa_o_dzielo" | "inne"
        start_date: string
        end_date: string | null
        position: string | null
        department: string | null
        payment_type: "monthly" | "hourly"
        salary_amount: number | null
        additional_info: string | null
        created_by: string | null
      }
      secret: unknown
      filled: 'id' | 'payment_type'
      closed: { add: never; change: 'organization_id' | 'user_id' | 'created_by' }
      relations: Relations.employee_contracts
    }
    employee_documents: {
      row: {
        id: string
        organization_id: string
        user_id: string
        uploaded_by: string | null
        file_name: string
        file_path: string
        file_size: number
        mime_type: string | null
        display_name: string | null
        created_at: string
      }
      secret: unknown
      filled: 'id' | 'created_at'
      closed: { add: never; change: 'organization_id' | 'user_id' | 'uploaded_by' | 'file_path' }
      relations: Relations.employee_documents
    }
    employee_sanepid_documents: {
      row: {
        id: string
        organization_id: string
        user_id: string
        uploaded_by: string | null
        file_name: string
        file_path: string
        file_size: number
        mime_type: string | null
        display_name: string | null
        created_at: string
      }
      secret: unknown
      filled: 'id' | 'created_at'
      closed: { add: never; change: 'organization_id' | 'user_id' | 'uploaded_by' | 'file_path' }
      relations: Relations.employee_sanepid_documents
    }
    employee_sanepid_info: {
      row: {
        id: string
        organization_id: string
        user_id: string
        is_required: boolean
        has_certificate: "tak" | "nie" | "w_trakcie"
        certificate_from_date: string | null
        certificate_to_date: string | null
        in_progress_until_date: string | null
      }
      secret: unknown
      filled: 'id' | 'is_required' | 'has_certificate'
      closed: { add: never; change: never }
      relations: Relations.employee_sanepid_info
    }
    employee_zus_documents: {
      row: {
        id: string
        organization_id: string
        user_id: string
        uploaded_by: string | null
        file_name: string
        file_path: string
        file_size: number
        mime_type: string | null
        display_name: string | null
        created_at: string
      }
      secret: unknown
      filled: 'id' | 'created_at'
      closed: { add: never; change: 'organization_id' | 'user_id' | 'uploaded_by' | 'file_path' }
      relations: Relations.employee_zus_documents
    }
    employee_zus_info: {
      row: {
        id: string
        organization_id: string
        user_id: string
        zus_status: "pelny_zus" | "student" | "bez_zus" | "nie_student" | "nie_student_nie_pracuje" | "inna_praca" | "dzialalnosc"
        student_until_date: string | null
        tax_office: string | null
      }
      secret: unknown
      filled: 'id' | 'zus_status'
      closed: { add: never; change: never }
      relations: Relations.employee_zus_info
    }
    profiles: {
      row: {
        id: string
        organization_id: string | null
        email: string | null
        full_name: string | null
        first_name: string | null
        last_name: string | null
        phone: string | null
        avatar_url: string | null
        preferred_language: "pl" | "en" | "uk" | null
        employment_status: "active" | "inactive"
        is_pos_terminal: boolean
        require_device_code_for_login: boolean
        require_nfc_for_login: boolean
        require_location_for_login: boolean
        require_location_for_nfc: boolean
        position: string | null
        department: string | null
        termination_date: string | null
        created_at: string
      }
      secret: {
        birth_date: string | null
        pesel: string | null
        citizenship: string | null
        id_document_type: "dowod_osobisty" | "paszport" | "karta_pobytu" | "inne" | null
        id_number: string | null
        address_street: string | null
        address_postal_code: string | null
        address_city: string | null
        address_state: string | null
        address_country: string | null
        address_voivodeship: string | null
        address_county: string | null
        address_municipality: string | null
        hire_date: string | null
        contract_type: string | null
        contract_end_date: string | null
        payment_type: "monthly" | "hourly" | null
        salary_amount: number | null
        additional_employment_info: string | null
        bank_account_number: string | null
      }
      filled: never
      closed: { add: string; change: 'id' | 'organization_id' | 'email' | 'first_name' | 'last_name' | 'is_pos_terminal' | 'require_device_code_for_login' | 'require_nfc_for_login' | 'require_location_for_login' | 'require_location_for_nfc' | 'termination_date' | 'created_at' }
      relations: Relations.profiles
    }
  }
  namespace Relations {
    interface branches {
      employee_branches_branch_id_fkey: Many<'employee_branches'>
      employee_branches: Many<'employee_branches'>
    }
    interface contract_hourly_rates {
      contract_id: One<'employee_contracts'>
      contract_hourly_rates_contract_id_fkey: One<'employee_contracts'>
      employee_contracts: One<'employee_contracts'>
      organization_id: One<'organizations'>
      contract_hourly_rates_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
    interface employee_branches {
      branch_id: One<'branches'>
      employee_branches_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      organization_id: One<'organizations'>
      employee_branches_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      user_id: One<'profiles'>
      employee_branches_user_id_fkey: One<'profiles'>
      profiles: One<'profiles'>
    }
    interface employee_contracts {
      contract_hourly_rates_contract_id_fkey: Many<'contract_hourly_rates'>
      contract_hourly_rates: Many<'contract_hourly_rates'>
      created_by: One<'profiles'>
      employee_contracts_created_by_fkey: One<'profiles'>
      organization_id: One<'organizations'>
      employee_contracts_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      user_id: One<'profiles'>
      employee_contracts_user_id_fkey: One<'profiles'>
    }
    interface employee_documents {
      organization_id: One<'organizations'>
      employee_documents_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      uploaded_by: One<'profiles'>
      employee_documents_uploaded_by_fkey: One<'profiles'>
      user_id: One<'profiles'>
      employee_documents_user_id_fkey: One<'profiles'>
    }
    interface employee_sanepid_documents {
      organization_id: One<'organizations'>
      employee_sanepid_documents_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      uploaded_by: One<'profiles'>
      employee_sanepid_documents_uploaded_by_fkey: One<'profiles'>
      user_id: One<'profiles'>
      employee_sanepid_documents_user_id_fkey: One<'profiles'>
    }
    interface employee_sanepid_info {
      organization_id: One<'organizations'>
      employee_sanepid_info_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      user_id: One<'profiles'>
      employee_sanepid_info_user_id_fkey: One<'profiles'>
      profiles: One<'profiles'>
    }
    interface employee_zus_documents {
      organization_id: One<'organizations'>
      employee_zus_documents_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      uploaded_by: One<'profiles'>
      employee_zus_documents_uploaded_by_fkey: One<'profiles'>
      user_id: One<'profiles'>
      employee_zus_documents_user_id_fkey: One<'profiles'>
    }
    interface employee_zus_info {
      organization_id: One<'organizations'>
      employee_zus_info_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      user_id: One<'profiles'>
      employee_zus_info_user_id_fkey: One<'profiles'>
      profiles: One<'profiles'>
    }
    interface organizations {
      contract_hourly_rates_organization_id_fkey: Many<'contract_hourly_rates'>
      contract_hourly_rates: Many<'contract_hourly_rates'>
      employee_branches_organization_id_fkey: Many<'employee_branches'>
      employee_branches: Many<'employee_branches'>
      employee_contracts_organization_id_fkey: Many<'employee_contracts'>
      employee_contracts: Many<'employee_contracts'>
      employee_documents_organization_id_fkey: Many<'employee_documents'>
      employee_documents: Many<'employee_documents'>
      employee_sanepid_documents_organization_id_fkey: Many<'employee_sanepid_documents'>
      employee_sanepid_documents: Many<'employee_sanepid_documents'>
      employee_sanepid_info_organization_id_fkey: Many<'employee_sanepid_info'>
      employee_sanepid_info: Many<'employee_sanepid_info'>
      employee_zus_documents_organization_id_fkey: Many<'employee_zus_documents'>
      employee_zus_documents: Many<'employee_zus_documents'>
      employee_zus_info_organization_id_fkey: Many<'employee_zus_info'>
      employee_zus_info: Many<'employee_zus_info'>
      people_organization_id_fkey: Many<'profiles'>
      profiles: Many<'profiles'>
    }
    interface profiles {
      employee_branches_user_id_fkey: Many<'employee_branches'>
      employee_branches: Many<'employee_branches'>
      employee_contracts_created_by_fkey: Many<'employee_contracts'>
      employee_contracts_user_id_fkey: Many<'employee_contracts'>
      employee_documents_uploaded_by_fkey: Many<'employee_documents'>
      employee_documents_user_id_fkey: Many<'employee_documents'>
      employee_sanepid_documents_uploaded_by_fkey: Many<'employee_sanepid_documents'>
      employee_sanepid_documents_user_id_fkey: Many<'employee_sanepid_documents'>
      employee_sanepid_info_user_id_fkey: Many<'employee_sanepid_info'>
      employee_sanepid_info: Many<'employee_sanepid_info'>
      employee_zus_documents_uploaded_by_fkey: Many<'employee_zus_documents'>
      employee_zus_documents_user_id_fkey: Many<'employee_zus_documents'>
      employee_zus_info_user_id_fkey: Many<'employee_zus_info'>
      employee_zus_info: Many<'employee_zus_info'>
      organization_id: One<'organizations'>
      people_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
  }
  interface Procedures {
    blank_former_employee: { args: { p_user_id: string | null; p_organization_id: string | null }; result: null }
    cleanup_employee_references: { args: { p_employee_id: string | null; p_organization_id: string | null }; result: Shaped<'cleanup_employee_references'> }
    erase_former_employee: { args: { p_user_id: string | null; p_organization_id: string | null }; result: null }
    get_employee_details_secure: { args: { p_target_profile_id: string | null; p_organization_id: string | null }; result: Shaped<'get_employee_details_secure'> }
    get_former_employee: { args: { p_user_id: string | null; p_organization_id: string | null }; rows: Rows<{ full_name: string | null; job_position: string | null; phone: string | null; birth_date: string | null; pesel: string | null; id_number: string | null; citizenship: string | null; address: string | null; bank_account_number: string | null; hire_date: string | null; left_on: string | null; kept_until: string | null }> }
    get_former_employees: { args: { p_organization_id: string | null; p_search: string | null; p_limit: number | null; p_offset: number | null }; rows: Rows<{ employee_id: string; full_name: string | null; job_position: string | null; branches: string | null; left_on: string | null; total_count: number }> }
    get_organization_employees_paginated: { args: { p_organization_id: string | null; p_limit: number | null; p_offset: number | null; p_search: string | null; p_status: string | null; p_branch_id: string | null }; rows: Rows<{ employee_id: string; email: string | null; full_name: string | null; phone: string | null; job_position: string | null; employment_status: string; avatar_url: string | null; branches: Shaped<'get_organization_employees_paginated.branches'>; total_count: number }> }
  }
}
