// Made by "npm run types" from the room's SQL. Change that, not this.
export {}
/**
 * Adds to the interfaces of the schema module instead of replacing them. That works only while
 * this file is a module itself, which the empty export above makes it; without it the block would
 * declare the module anew. Nothing is imported here, so Shaped, One, Many and Rows are looked up
 * in the merged module. The block holds types alone and leaves nothing at run time.
 */
declare module '@/core/client/schema' {
  // Every table has the same parts. row gives the columns as they are read, with `| null` where a
  // value may be absent; dates and times are strings, so they have to be converted before any
  // reckoning. filled and closed are unions of column names, and closed keeps separate ones for
  // adding and for changing. relations leads to the interface of the same name in Relations below.
  interface Tables {
    /**
     * A row is no more than a pair of alert and user, without an id of its own.
     */
    haccp_alert_letters: {
      row: {
        alert_id: string
        user_id: string
      }
      secret: unknown
      /**
       * never is the empty union: no column is named here, not even one of the two keys.
       */
      filled: never
      /**
       * string takes in every column name, so both columns are closed for adding as well as for
       * changing.
       */
      closed: { add: string; change: string }
      relations: Relations.haccp_alert_letters
    }
    /**
     * There is no branch column: a setting holds for an organization as a whole.
     */
    haccp_alert_settings: {
      row: {
        id: string
        organization_id: string
        alert_type: string
        /**
         * May be null, as may the unit beside it. A threshold of 0 is a value, so test for null
         * and not for truth.
         */
        threshold_value: number | null
        threshold_unit: string | null
        is_enabled: boolean
        email_notification: boolean
      }
      secret: unknown
      /**
       * organization_id and alert_type cannot be null either but are not named here, so a new
       * setting has to bring both.
       */
      filled: 'id' | 'is_enabled' | 'email_notification'
      /**
       * The unit and the type are closed for changing while threshold_value is not: the number of
       * a setting can be altered, but not what it measures.
       */
      closed: { add: string; change: 'organization_id' | 'alert_type' | 'threshold_unit' }
      relations: Relations.haccp_alert_settings
    }
    /**
     * Unlike most records here, an alert can be without a branch, and a filter for one branch then
     * passes over it.
     */
    haccp_alerts: {
      row: {
        id: string
        organization_id: string
        branch_id: string | null
        /**
         * Several topics have more than one spelling, such as expiry beside expiry_warning, or ddd
         * beside ddd_service_due. Code that picks out a topic has to accept each of them.
         */
        alert_type: "temperature" | "temperature_high" | "temperature_low" | "expiry" | "expiry_warning" | "maintenance" | "maintenance_due" | "ddd" | "ddd_service_due" | "document" | "document_expiry" | "audit" | "audit_scheduled" | "custom"
        severity: "critical" | "warning" | "info"
        title: string
        message: string | null
        /**
         * Names a table as plain text, with the row in source_id. Relations has no entry for the
         * pair, so the source cannot be joined through it and needs a query of its own.
         */
        source_table: string | null
        source_id: string | null
        is_read: boolean
        is_resolved: boolean
        resolved_by: string | null
        resolved_at: string | null
        resolution_notes: string | null
        created_at: string
      }
      secret: unknown
      filled: 'id' | 'severity' | 'is_read' | 'is_resolved' | 'created_at'
      /**
       * is_resolved and resolution_notes are open for changing, but resolved_by and resolved_at
       * are not: a caller can say that an alert is resolved, not who did it or when.
       */
      closed: { add: 'resolved_by' | 'resolved_at' | 'created_at'; change: 'organization_id' | 'resolved_by' | 'resolved_at' | 'created_at' }
      relations: Relations.haccp_alerts
    }
    /**
     * Belongs to an organization without naming a branch, so audits cannot be narrowed down to
     * one.
     */
    haccp_audits: {
      row: {
        id: string
        organization_id: string
        audit_type: "internal" | "external" | "sanepid" | "certification"
        auditor_name: string
        auditor_organization: string | null
        areas_audited: string[] | null
        /**
         * Null is an audit without a score, which is not the same as a score of 0. overall_result
         * is there in either case.
         */
        overall_score: number | null
        overall_result: "passed" | "passed_with_remarks" | "failed"
        recommendations: string[] | null
        corrective_actions_required: boolean
        /**
         * Can be null even where corrective_actions_required is true, as the type does not tie the
         * two together.
         */
        corrective_actions_deadline: string | null
        follow_up_date: string | null
        notes: string | null
        recorded_by: string | null
        audit_date: string
      }
      secret: unknown
      filled: 'id' | 'audit_type' | 'overall_result' | 'corrective_actions_required' | 'audit_date'
      /**
       * The person and the date are closed both ways, so neither can be given or corrected by the
       * caller; follow_up_date and the deadline stay open.
       */
      closed: { add: 'recorded_by' | 'audit_date'; change: 'organization_id' | 'recorded_by' | 'audit_date' }
      relations: Relations.haccp_audits
    }
    /**
     * The places that cleaning records refer to. is_active lets one be put out of use while older
     * records keep their link to it.
     */
    haccp_cleanliness_areas: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        name: string
        is_active: boolean
        checklist_items: string[] | null
      }
      secret: unknown
      /**
       * The only list of this kind here that names organization_id: a new area can do with its
       * branch and its name.
       */
      filled: 'id' | 'organization_id' | 'is_active'
      /**
       * Adding closes nothing, but an existing area cannot be moved to another branch or
       * organization.
       */
      closed: { add: never; change: 'organization_id' | 'branch_id' }
      relations: Relations.haccp_cleanliness_areas
    }
    haccp_cleanliness_records: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        cleaning_date: string
        /**
         * May be null while area_name may not. The report prints the name from the record itself,
         * so it needs no join and works for records without an area.
         */
        area_id: string | null
        area_name: string
        cleaning_type: "routine" | "deep_cleaning" | "disinfection" | "emergency"
        /**
         * The string is a lookup key made of table and column. The table is needed in it because
         * haccp_ddd_protocols has a chemicals_used too, and the two shapes are kept apart this
         * way.
         */
        checklist_completed: Shaped<'haccp_cleanliness_records.checklist_completed'>
        chemicals_used: Shaped<'haccp_cleanliness_records.chemicals_used'>
        equipment_cleaned: string[] | null
        surfaces_cleaned: string[] | null
        staff_hygiene_check: boolean
        hand_washing_check: boolean
        uniform_check: boolean
        /**
         * Only satisfactory passes the report's rule; the other two are counted as issues and
         * printed in bold.
         */
        overall_status: "satisfactory" | "needs_improvement" | "unsatisfactory"
        corrective_actions: string | null
        notes: string | null
        performed_by: string | null
      }
      secret: unknown
      filled: 'id' | 'cleaning_date' | 'cleaning_type' | 'checklist_completed' | 'chemicals_used' | 'staff_hygiene_check' | 'hand_washing_check' | 'uniform_check' | 'overall_status'
      /**
       * cleaning_date is in both lists, and in filled as well: the moment of a record is set
       * without the caller and stays as it is.
       */
      closed: { add: 'cleaning_date' | 'performed_by'; change: 'organization_id' | 'branch_id' | 'cleaning_date' | 'performed_by' }
      relations: Relations.haccp_cleanliness_records
    }
    /**
     * The devices whose temperature is watched, with the limits and the sensor of each.
     */
    haccp_cooling_devices: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        name: string
        location: string
        /**
         * Narrower than the device_type of a reading, which is free text and can hold further
         * values; the report therefore has names for room and manual as well.
         */
        device_type: "fridge" | "freezer" | "cold_room" | "display_case" | "other"
        /**
         * Both limits are required on a device, while the thresholds copied to a reading may be
         * null.
         */
        min_temp: number
        max_temp: number
        /**
         * Null means a device without a sensor. SensorFields then keeps its section folded, and an
         * address made from null contains a placeholder.
         */
        blebox_device_id: string | null
        /**
         * A union of numbers and not any number: 60 to 1440 minutes, which the form divides by 60
         * to offer 1 to 24 hours. Another interval needs the SQL changed first.
         */
        reading_interval_minutes: 60 | 120 | 240 | 480 | 720 | 1440
        is_active: boolean
        created_at: string
        sensor_since: string | null
      }
      secret: unknown
      filled: 'id' | 'device_type' | 'reading_interval_minutes' | 'is_active' | 'created_at'
      /**
       * sensor_since is closed both ways, though blebox_device_id beside it is open: a caller
       * links the sensor but does not say since when.
       */
      closed: { add: 'created_at' | 'sensor_since'; change: 'organization_id' | 'branch_id' | 'created_at' | 'sensor_since' }
      relations: Relations.haccp_cooling_devices
    }
    haccp_cooling_records: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        /**
         * The report treats this as an instant and works out the Polish day from it; start_time
         * and end_time are separate columns.
         */
        cooling_date: string
        product_name: string
        product_batch: string | null
        initial_temperature: number
        target_temperature: number | null
        /**
         * Null as long as no final temperature is known; the report then prints a dash. The same
         * goes for time_to_cool_minutes.
         */
        final_temperature: number | null
        start_time: string
        end_time: string | null
        cooling_method: string
        time_to_cool_minutes: number | null
        max_cooling_time_minutes: number | null
        /**
         * True or false only, which cannot express a cooling that still runs. The report therefore
         * asks stateOf, with its three results, instead of reading this column directly.
         */
        cooling_acceptable: boolean
        intermediate_readings: Shaped<'haccp_cooling_records.intermediate_readings'>
        corrective_action: string | null
        notes: string | null
        cooled_by: string | null
      }
      secret: unknown
      filled: 'id' | 'cooling_date' | 'cooling_acceptable' | 'intermediate_readings'
      /**
       * Only the day and the person are closed beside the owner, so the final temperature and the
       * end can be added to a record later.
       */
      closed: { add: 'cooling_date' | 'cooled_by'; change: 'organization_id' | 'branch_id' | 'cooling_date' | 'cooled_by' }
      relations: Relations.haccp_cooling_records
    }
    haccp_corrective_actions: {
      row: {
        id: string
        organization_id: string
        /**
         * May be null, so a query for one branch leaves out the actions that name none.
         */
        branch_id: string | null
        source_type: "temperature" | "delivery" | "cleanliness" | "audit" | "complaint" | "other"
        issue_description: string
        root_cause: string | null
        action_taken: string
        deadline: string | null
        notes: string | null
        /**
         * The report's rule counts everything but verified, so a completed action is still bold
         * and still counted as open until it is verified.
         */
        status: "open" | "in_progress" | "completed" | "verified"
        issue_date: string
        action_date: string | null
        verification_date: string | null
        verified_by: string | null
        created_by: string | null
      }
      secret: unknown
      filled: 'id' | 'status' | 'issue_date'
      /**
       * status is missing from both lists, while action_date, verification_date and verified_by
       * are in both. A caller moves an action on by its status and never writes the dates or the
       * verifier.
       */
      closed: { add: 'issue_date' | 'action_date' | 'verification_date' | 'verified_by' | 'created_by'; change: 'organization_id' | 'issue_date' | 'action_date' | 'verification_date' | 'verified_by' | 'created_by' }
      relations: Relations.haccp_corrective_actions
    }
    haccp_ddd_protocols: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        /**
         * Goes to shortDay as it stands, without the step through toPolishDay that instants such
         * as issue_date need.
         */
        protocol_date: string
        protocol_type: "combined" | "disinfection" | "deratization" | "disinsection"
        service_provider: string
        /**
         * May be null while service_provider may not: the company is always named, even when it is
         * not among the contractors.
         */
        contractor_id: string | null
        service_provider_license: string | null
        technician_name: string | null
        areas_covered: string[] | null
        chemicals_used: Shaped<'haccp_ddd_protocols.chemicals_used'>
        methods_used: string[] | null
        findings: string | null
        /**
         * Never null, so the report can ask for its length at once. An empty list means that
         * nothing was found; one entry is enough to print the protocol in bold.
         */
        pests_found: Shaped<'haccp_ddd_protocols.pests_found'>
        recommendations: string | null
        next_service_date: string | null
        certificate_number: string | null
        certificate_expiry: string | null
        cost: number | null
        notes: string | null
        recorded_by: string | null
      }
      secret: unknown
      filled: 'id' | 'protocol_date' | 'protocol_type' | 'chemicals_used' | 'pests_found'
      /**
       * protocol_date is closed both ways, but next_service_date and certificate_expiry are open
       * and can be filled in later.
       */
      closed: { add: 'protocol_date' | 'recorded_by'; change: 'organization_id' | 'branch_id' | 'protocol_date' | 'recorded_by' }
      relations: Relations.haccp_ddd_protocols
    }
    /**
     * One visit to one station. It carries a branch_id of its own, since the station has none to
     * take it from.
     */
    haccp_ddd_station_checks: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        station_id: string
        check_date: string
        /**
         * Four conditions, of which a station's own status repeats only needs_service; damaged and
         * missing can be read from the checks alone.
         */
        station_condition: "good" | "damaged" | "missing" | "needs_service"
        activity_detected: boolean
        activity_details: string | null
        bait_replaced: boolean
        corrective_action: string | null
        notes: string | null
        checked_by: string | null
      }
      secret: unknown
      filled: 'id' | 'check_date' | 'station_condition' | 'activity_detected' | 'bait_replaced'
      closed: { add: 'check_date' | 'checked_by'; change: 'organization_id' | 'branch_id' | 'check_date' | 'checked_by' }
      relations: Relations.haccp_ddd_station_checks
    }
    /**
     * A station belongs to an organization and has no branch, so the stations of one branch can
     * only be told by their checks.
     */
    haccp_ddd_stations: {
      row: {
        id: string
        organization_id: string
        station_number: string
        location: string
        station_type: "bait_station" | "trap" | "uv_lamp" | "pheromone_trap" | "other"
        installation_date: string | null
        notes: string | null
        status: "active" | "needs_service"
        last_check_date: string | null
        next_check_date: string | null
      }
      secret: unknown
      filled: 'id' | 'station_type' | 'status'
      /**
       * status and both check dates are closed for adding and changing: they are never written by
       * the caller directly. status is in filled as well, so a new station has one from the start.
       */
      closed: { add: 'status' | 'last_check_date' | 'next_check_date'; change: 'organization_id' | 'status' | 'last_check_date' | 'next_check_date' }
      relations: Relations.haccp_ddd_stations
    }
    haccp_delivery_controls: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        delivery_date: string
        /**
         * Required, while contractor_id may be null: a delivery from a supplier outside the
         * contractors can still be recorded by name.
         */
        supplier_name: string
        contractor_id: string | null
        supplier_contact: string | null
        invoice_number: string | null
        driver_name: string | null
        vehicle_registration: string | null
        /**
         * This assessment and the ones below may be null, which means not assessed; do not read it
         * as a refusal or as a pass.
         */
        vehicle_cleanliness: "clean" | "acceptable" | "dirty" | "rejected" | null
        vehicle_temperature: number | null
        products: Shaped<'haccp_delivery_controls.products'>
        packaging_condition: "intact" | "damaged" | "rejected" | null
        labels_correct: boolean | null
        expiry_dates_valid: boolean | null
        /**
         * Null is a delivery that was not measured. A frozen or chilled one can arrive at 0, so
         * the test has to be for null.
         */
        temperature_on_arrival: number | null
        temperature_acceptable: boolean | null
        organoleptic_assessment: "acceptable" | "questionable" | "rejected" | null
        organoleptic_notes: string | null
        /**
         * The one assessment that is required, and the only one that the report's rule looks at:
         * rejected is bold and counted, accepted_with_remarks is not.
         */
        overall_status: "accepted" | "accepted_with_remarks" | "rejected"
        /**
         * Can still be filled when the delivery was accepted in the end, so look at overall_status
         * before showing it.
         */
        rejection_reason: string | null
        notes: string | null
        controlled_by: string | null
      }
      secret: unknown
      filled: 'id' | 'delivery_date' | 'products' | 'overall_status'
      closed: { add: 'delivery_date' | 'controlled_by'; change: 'organization_id' | 'branch_id' | 'delivery_date' | 'controlled_by' }
      relations: Relations.haccp_delivery_controls
    }
    /**
     * Documents of an organization as a whole, without a branch.
     */
    haccp_documents: {
      row: {
        id: string
        organization_id: string
        /**
         * Free text, unlike the kinds of alerts and audits, so the compiler does not catch a
         * misspelt type.
         */
        document_type: string
        title: string
        description: string | null
        document_number: string | null
        version: string | null
        category: string | null
        valid_from: string | null
        /**
         * Null where no end is given. A comparison in SQL with a null date is never true, so a
         * search for expired documents passes over these.
         */
        valid_to: string | null
        requires_acknowledgment: boolean
        tags: string[] | null
        /**
         * The address, the name and the size of the file may each be null: a document can exist as
         * an entry without a file.
         */
        file_url: string | null
        file_name: string | null
        file_size: number | null
        is_active: boolean
        created_by: string | null
        created_at: string
      }
      secret: unknown
      filled: 'id' | 'requires_acknowledgment' | 'is_active' | 'created_at'
      closed: { add: 'created_by' | 'created_at'; change: 'organization_id' | 'created_by' | 'created_at' }
      relations: Relations.haccp_documents
    }
    /**
     * At most one row per device: the relation is single from both sides, and device_id takes the
     * place of an id.
     */
    haccp_sensor_signals: {
      row: {
        device_id: string
        /**
         * Null until something has been heard, so a device that never reported has to be handled
         * apart from one that fell silent.
         */
        heard_at: string | null
        checks_in_vain: number
        out_since: string | null
      }
      secret: unknown
      filled: 'checks_in_vain'
      /**
       * All columns are closed both ways, as in haccp_alert_letters; for callers of these types
       * the table is there to be read.
       */
      closed: { add: string; change: string }
      relations: Relations.haccp_sensor_signals
    }
    haccp_temperature_readings: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        /**
         * May be null, so a reading need not belong to a device. The name, type and place are
         * therefore kept in the reading itself, and the report prints them from here.
         */
        device_id: string | null
        device_name: string | null
        device_type: string | null
        location_name: string | null
        temperature: number
        min_threshold: number | null
        max_threshold: number | null
        /**
         * The report's rule takes this flag as it is and does not compare the temperature with the
         * thresholds again.
         */
        is_alert: boolean
        notes: string | null
        recorded_by: string | null
        reading_time: string
        alert_acknowledged: boolean
        alert_acknowledged_by: string | null
        alert_acknowledged_at: string | null
        /**
         * The report shows this column only if at least one reading in the period has something in
         * it.
         */
        corrective_action: string | null
      }
      secret: unknown
      filled: 'id' | 'is_alert' | 'reading_time' | 'alert_acknowledged'
      /**
       * The name, type and place cannot be given when adding, although device_id can: the caller
       * names the device and leaves the copies alone. On changing, device_id is closed too, so a
       * reading stays with its device.
       */
      closed: { add: 'device_name' | 'device_type' | 'location_name' | 'is_alert' | 'recorded_by' | 'reading_time'; change: 'organization_id' | 'branch_id' | 'device_id' | 'device_name' | 'device_type' | 'location_name' | 'is_alert' | 'recorded_by' | 'reading_time' }
      relations: Relations.haccp_temperature_readings
    }
    haccp_thermal_processing: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        processing_date: string
        product_name: string
        product_batch: string | null
        /**
         * Free text here, while the screen and the report take the words from processTypes.
         */
        process_type: string
        initial_temperature: number | null
        /**
         * May be null where nothing was required. The report leaves that cell empty, whereas other
         * missing temperatures get a dash.
         */
        target_temperature: number | null
        /**
         * Required, unlike the initial and core temperatures beside it, so a record exists only
         * once a temperature was reached.
         */
        achieved_temperature: number
        core_temperature: number | null
        processing_time_minutes: number | null
        start_time: string | null
        end_time: string | null
        /**
         * Decides alone whether the report prints "ok" or "below threshold" and whether the row is
         * bold; the two temperatures are not compared there.
         */
        temperature_acceptable: boolean
        equipment_used: string | null
        corrective_action: string | null
        notes: string | null
        processed_by: string | null
      }
      secret: unknown
      filled: 'id' | 'processing_date' | 'temperature_acceptable'
      closed: { add: 'processing_date' | 'processed_by'; change: 'organization_id' | 'branch_id' | 'processing_date' | 'processed_by' }
      relations: Relations.haccp_thermal_processing
    }
    haccp_waste_records: {
      row: {
        id: string
        organization_id: string
        branch_id: string
        record_date: string
        waste_type: string
        product_name: string
        product_batch: string | null
        /**
         * Means nothing without unit: quantities of different units must not be added up. The
         * summary's weight counts only what is weighed.
         */
        quantity: number
        unit: string
        expiry_date: string | null
        reason: "expired" | "spoiled" | "damaged" | "temperature_abuse" | "cross_contamination" | "overproduction" | "customer_return" | "other"
        reason_details: string | null
        /**
         * May be null, unlike reason; the report then prints a dash.
         */
        disposal_method: "bio_waste" | "general_waste" | "special_disposal" | "animal_feed" | "composting" | null
        contractor_id: string | null
        disposal_company: string | null
        disposal_document_number: string | null
        /**
         * Null and 0 look alike in the report, which prints a dash for both.
         */
        estimated_value: number | null
        notes: string | null
        recorded_by: string | null
      }
      secret: unknown
      filled: 'id' | 'record_date'
      closed: { add: 'record_date' | 'recorded_by'; change: 'organization_id' | 'branch_id' | 'record_date' | 'recorded_by' }
      relations: Relations.haccp_waste_records
    }
  }
  // Says which table can be reached from which, and by what name. A foreign key is listed under
  // its column, its constraint and the table it leads to, and all of these mean the same link. One
  // leads to a single row and Many to a list.
  namespace Relations {
    // The table itself is not declared in this block. Interfaces of one name merge, so this adds
    // the links of these tables to whatever else is declared for branches. Tables without a
    // branch_id, such as audits and documents, do not appear.
    interface branches {
      haccp_alerts_branch_id_fkey: Many<'haccp_alerts'>
      haccp_alerts: Many<'haccp_alerts'>
      haccp_cleanliness_areas_branch_id_fkey: Many<'haccp_cleanliness_areas'>
      haccp_cleanliness_areas: Many<'haccp_cleanliness_areas'>
      haccp_cleanliness_records_branch_id_fkey: Many<'haccp_cleanliness_records'>
      haccp_cleanliness_records: Many<'haccp_cleanliness_records'>
      haccp_cooling_devices_branch_id_fkey: Many<'haccp_cooling_devices'>
      haccp_cooling_devices: Many<'haccp_cooling_devices'>
      haccp_cooling_records_branch_id_fkey: Many<'haccp_cooling_records'>
      haccp_cooling_records: Many<'haccp_cooling_records'>
      haccp_corrective_actions_branch_id_fkey: Many<'haccp_corrective_actions'>
      haccp_corrective_actions: Many<'haccp_corrective_actions'>
      haccp_ddd_protocols_branch_id_fkey: Many<'haccp_ddd_protocols'>
      haccp_ddd_protocols: Many<'haccp_ddd_protocols'>
      haccp_ddd_station_checks_branch_id_fkey: Many<'haccp_ddd_station_checks'>
      haccp_ddd_station_checks: Many<'haccp_ddd_station_checks'>
      haccp_delivery_controls_branch_id_fkey: Many<'haccp_delivery_controls'>
      haccp_delivery_controls: Many<'haccp_delivery_controls'>
      haccp_temperature_readings_branch_id_fkey: Many<'haccp_temperature_readings'>
      haccp_temperature_readings: Many<'haccp_temperature_readings'>
      haccp_thermal_processing_branch_id_fkey: Many<'haccp_thermal_processing'>
      haccp_thermal_processing: Many<'haccp_thermal_processing'>
      haccp_waste_records_branch_id_fkey: Many<'haccp_waste_records'>
      haccp_waste_records: Many<'haccp_waste_records'>
    }
    // Three tables lead here, and contractor_id may be null in each of them, so a contractor's
    // list holds only the records that were linked and not those that merely carry the name.
    interface contractors {
      haccp_ddd_protocols_contractor_id_fkey: Many<'haccp_ddd_protocols'>
      haccp_ddd_protocols: Many<'haccp_ddd_protocols'>
      haccp_delivery_controls_contractor_id_fkey: Many<'haccp_delivery_controls'>
      haccp_delivery_controls: Many<'haccp_delivery_controls'>
      haccp_waste_records_contractor_id_fkey: Many<'haccp_waste_records'>
      haccp_waste_records: Many<'haccp_waste_records'>
    }
    // Both columns are links, one to the alert and one to the profile, so the table joins the two
    // many to many.
    interface haccp_alert_letters {
      alert_id: One<'haccp_alerts'>
      haccp_alert_letters_alert_id_fkey: One<'haccp_alerts'>
      haccp_alerts: One<'haccp_alerts'>
      user_id: One<'profiles'>
      haccp_alert_letters_user_id_fkey: One<'profiles'>
      profiles: One<'profiles'>
    }
    interface haccp_alert_settings {
      organization_id: One<'organizations'>
      haccp_alert_settings_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
    interface haccp_alerts {
      /**
       * The way back from an alert to its letters; a list, since an alert can have one for each of
       * several users.
       */
      haccp_alert_letters_alert_id_fkey: Many<'haccp_alert_letters'>
      haccp_alert_letters: Many<'haccp_alert_letters'>
      branch_id: One<'branches'>
      haccp_alerts_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      organization_id: One<'organizations'>
      haccp_alerts_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      /**
       * Null until the alert is resolved by somebody, so the joined profile can be absent although
       * the link is single.
       */
      resolved_by: One<'profiles'>
      haccp_alerts_resolved_by_fkey: One<'profiles'>
      profiles: One<'profiles'>
    }
    interface haccp_audits {
      organization_id: One<'organizations'>
      haccp_audits_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      recorded_by: One<'profiles'>
      haccp_audits_recorded_by_fkey: One<'profiles'>
      profiles: One<'profiles'>
    }
    interface haccp_cleanliness_areas {
      branch_id: One<'branches'>
      haccp_cleanliness_areas_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      organization_id: One<'organizations'>
      haccp_cleanliness_areas_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      /**
       * From an area to its cleaning records. Records without an area_id are not among them.
       */
      haccp_cleanliness_records_area_id_fkey: Many<'haccp_cleanliness_records'>
      haccp_cleanliness_records: Many<'haccp_cleanliness_records'>
    }
    interface haccp_cleanliness_records {
      area_id: One<'haccp_cleanliness_areas'>
      haccp_cleanliness_records_area_id_fkey: One<'haccp_cleanliness_areas'>
      haccp_cleanliness_areas: One<'haccp_cleanliness_areas'>
      branch_id: One<'branches'>
      haccp_cleanliness_records_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      organization_id: One<'organizations'>
      haccp_cleanliness_records_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      performed_by: One<'profiles'>
      haccp_cleanliness_records_performed_by_fkey: One<'profiles'>
      profiles: One<'profiles'>
    }
    interface haccp_cooling_devices {
      branch_id: One<'branches'>
      haccp_cooling_devices_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      organization_id: One<'organizations'>
      haccp_cooling_devices_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      /**
       * One and not Many, though the key lies in the other table: a device has a single row of
       * signals, while its readings just below are a list.
       */
      haccp_sensor_signals_device_id_fkey: One<'haccp_sensor_signals'>
      haccp_sensor_signals: One<'haccp_sensor_signals'>
      haccp_temperature_readings_device_id_fkey: Many<'haccp_temperature_readings'>
      haccp_temperature_readings: Many<'haccp_temperature_readings'>
    }
    interface haccp_cooling_records {
      branch_id: One<'branches'>
      haccp_cooling_records_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      cooled_by: One<'profiles'>
      haccp_cooling_records_cooled_by_fkey: One<'profiles'>
      profiles: One<'profiles'>
      organization_id: One<'organizations'>
      haccp_cooling_records_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
    // created_by and verified_by both lead to profiles, so the bare name of that table would be
    // ambiguous and is left out. Name the column or the constraint to say which person is meant.
    interface haccp_corrective_actions {
      branch_id: One<'branches'>
      haccp_corrective_actions_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      created_by: One<'profiles'>
      haccp_corrective_actions_created_by_fkey: One<'profiles'>
      organization_id: One<'organizations'>
      haccp_corrective_actions_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      verified_by: One<'profiles'>
      haccp_corrective_actions_verified_by_fkey: One<'profiles'>
    }
    interface haccp_ddd_protocols {
      branch_id: One<'branches'>
      haccp_ddd_protocols_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      contractor_id: One<'contractors'>
      haccp_ddd_protocols_contractor_id_fkey: One<'contractors'>
      contractors: One<'contractors'>
      organization_id: One<'organizations'>
      haccp_ddd_protocols_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      recorded_by: One<'profiles'>
      haccp_ddd_protocols_recorded_by_fkey: One<'profiles'>
      profiles: One<'profiles'>
    }
    interface haccp_ddd_station_checks {
      branch_id: One<'branches'>
      haccp_ddd_station_checks_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      checked_by: One<'profiles'>
      haccp_ddd_station_checks_checked_by_fkey: One<'profiles'>
      profiles: One<'profiles'>
      organization_id: One<'organizations'>
      haccp_ddd_station_checks_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      /**
       * The only way from a check to its station, and the station has no way to a branch: take the
       * branch from the check.
       */
      station_id: One<'haccp_ddd_stations'>
      haccp_ddd_station_checks_station_id_fkey: One<'haccp_ddd_stations'>
      haccp_ddd_stations: One<'haccp_ddd_stations'>
    }
    interface haccp_ddd_stations {
      haccp_ddd_station_checks_station_id_fkey: Many<'haccp_ddd_station_checks'>
      haccp_ddd_station_checks: Many<'haccp_ddd_station_checks'>
      organization_id: One<'organizations'>
      haccp_ddd_stations_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
    interface haccp_delivery_controls {
      branch_id: One<'branches'>
      haccp_delivery_controls_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      contractor_id: One<'contractors'>
      haccp_delivery_controls_contractor_id_fkey: One<'contractors'>
      contractors: One<'contractors'>
      controlled_by: One<'profiles'>
      haccp_delivery_controls_controlled_by_fkey: One<'profiles'>
      profiles: One<'profiles'>
      organization_id: One<'organizations'>
      haccp_delivery_controls_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
    interface haccp_documents {
      created_by: One<'profiles'>
      haccp_documents_created_by_fkey: One<'profiles'>
      profiles: One<'profiles'>
      organization_id: One<'organizations'>
      haccp_documents_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
    }
    interface haccp_sensor_signals {
      /**
       * The same link as in haccp_cooling_devices, seen from the other end and single there too.
       */
      device_id: One<'haccp_cooling_devices'>
      haccp_sensor_signals_device_id_fkey: One<'haccp_cooling_devices'>
      haccp_cooling_devices: One<'haccp_cooling_devices'>
    }
    // As with corrective actions, two columns lead to profiles: the one who recorded the reading
    // and the one who acknowledged its alert. There is no plain profiles entry here for that
    // reason.
    interface haccp_temperature_readings {
      alert_acknowledged_by: One<'profiles'>
      haccp_temperature_readings_alert_acknowledged_by_fkey: One<'profiles'>
      branch_id: One<'branches'>
      haccp_temperature_readings_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      device_id: One<'haccp_cooling_devices'>
      haccp_temperature_readings_device_id_fkey: One<'haccp_cooling_devices'>
      haccp_cooling_devices: One<'haccp_cooling_devices'>
      organization_id: One<'organizations'>
      haccp_temperature_readings_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      recorded_by: One<'profiles'>
      haccp_temperature_readings_recorded_by_fkey: One<'profiles'>
    }
    interface haccp_thermal_processing {
      branch_id: One<'branches'>
      haccp_thermal_processing_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      organization_id: One<'organizations'>
      haccp_thermal_processing_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      processed_by: One<'profiles'>
      haccp_thermal_processing_processed_by_fkey: One<'profiles'>
      profiles: One<'profiles'>
    }
    interface haccp_waste_records {
      branch_id: One<'branches'>
      haccp_waste_records_branch_id_fkey: One<'branches'>
      branches: One<'branches'>
      contractor_id: One<'contractors'>
      haccp_waste_records_contractor_id_fkey: One<'contractors'>
      contractors: One<'contractors'>
      organization_id: One<'organizations'>
      haccp_waste_records_organization_id_fkey: One<'organizations'>
      organizations: One<'organizations'>
      recorded_by: One<'profiles'>
      haccp_waste_records_recorded_by_fkey: One<'profiles'>
      profiles: One<'profiles'>
    }
    // All tables of this block that have an organization_id are listed. haccp_alert_letters and
    // haccp_sensor_signals have none and are reached through the alert and through the device.
    interface organizations {
      haccp_alert_settings_organization_id_fkey: Many<'haccp_alert_settings'>
      haccp_alert_settings: Many<'haccp_alert_settings'>
      haccp_alerts_organization_id_fkey: Many<'haccp_alerts'>
      haccp_alerts: Many<'haccp_alerts'>
      haccp_audits_organization_id_fkey: Many<'haccp_audits'>
      haccp_audits: Many<'haccp_audits'>
      haccp_cleanliness_areas_organization_id_fkey: Many<'haccp_cleanliness_areas'>
      haccp_cleanliness_areas: Many<'haccp_cleanliness_areas'>
      haccp_cleanliness_records_organization_id_fkey: Many<'haccp_cleanliness_records'>
      haccp_cleanliness_records: Many<'haccp_cleanliness_records'>
      haccp_cooling_devices_organization_id_fkey: Many<'haccp_cooling_devices'>
      haccp_cooling_devices: Many<'haccp_cooling_devices'>
      haccp_cooling_records_organization_id_fkey: Many<'haccp_cooling_records'>
      haccp_cooling_records: Many<'haccp_cooling_records'>
      haccp_corrective_actions_organization_id_fkey: Many<'haccp_corrective_actions'>
      haccp_corrective_actions: Many<'haccp_corrective_actions'>
      haccp_ddd_protocols_organization_id_fkey: Many<'haccp_ddd_protocols'>
      haccp_ddd_protocols: Many<'haccp_ddd_protocols'>
      haccp_ddd_station_checks_organization_id_fkey: Many<'haccp_ddd_station_checks'>
      haccp_ddd_station_checks: Many<'haccp_ddd_station_checks'>
      haccp_ddd_stations_organization_id_fkey: Many<'haccp_ddd_stations'>
      haccp_ddd_stations: Many<'haccp_ddd_stations'>
      haccp_delivery_controls_organization_id_fkey: Many<'haccp_delivery_controls'>
      haccp_delivery_controls: Many<'haccp_delivery_controls'>
      haccp_documents_organization_id_fkey: Many<'haccp_documents'>
      haccp_documents: Many<'haccp_documents'>
      haccp_temperature_readings_organization_id_fkey: Many<'haccp_temperature_readings'>
      haccp_temperature_readings: Many<'haccp_temperature_readings'>
      haccp_thermal_processing_organization_id_fkey: Many<'haccp_thermal_processing'>
      haccp_thermal_processing: Many<'haccp_thermal_processing'>
      haccp_waste_records_organization_id_fkey: Many<'haccp_waste_records'>
      haccp_waste_records: Many<'haccp_waste_records'>
    }
    // The people behind the records. Which column a list goes by shows in the constraint's name,
    // as in resolved_by for alerts and performed_by for cleaning.
    interface profiles {
      haccp_alert_letters_user_id_fkey: Many<'haccp_alert_letters'>
      haccp_alert_letters: Many<'haccp_alert_letters'>
      haccp_alerts_resolved_by_fkey: Many<'haccp_alerts'>
      haccp_alerts: Many<'haccp_alerts'>
      haccp_audits_recorded_by_fkey: Many<'haccp_audits'>
      haccp_audits: Many<'haccp_audits'>
      haccp_cleanliness_records_performed_by_fkey: Many<'haccp_cleanliness_records'>
      haccp_cleanliness_records: Many<'haccp_cleanliness_records'>
      haccp_cooling_records_cooled_by_fkey: Many<'haccp_cooling_records'>
      haccp_cooling_records: Many<'haccp_cooling_records'>
      /**
       * Two lists for one table, actions created and actions verified. Only the constraint names
       * tell them apart, so there is no short entry.
       */
      haccp_corrective_actions_created_by_fkey: Many<'haccp_corrective_actions'>
      haccp_corrective_actions_verified_by_fkey: Many<'haccp_corrective_actions'>
      haccp_ddd_protocols_recorded_by_fkey: Many<'haccp_ddd_protocols'>
      haccp_ddd_protocols: Many<'haccp_ddd_protocols'>
      haccp_ddd_station_checks_checked_by_fkey: Many<'haccp_ddd_station_checks'>
      haccp_ddd_station_checks: Many<'haccp_ddd_station_checks'>
      haccp_delivery_controls_controlled_by_fkey: Many<'haccp_delivery_controls'>
      haccp_delivery_controls: Many<'haccp_delivery_controls'>
      haccp_documents_created_by_fkey: Many<'haccp_documents'>
      haccp_documents: Many<'haccp_documents'>
      /**
       * Again two links from one table, so readings have no short entry either.
       */
      haccp_temperature_readings_alert_acknowledged_by_fkey: Many<'haccp_temperature_readings'>
      haccp_temperature_readings_recorded_by_fkey: Many<'haccp_temperature_readings'>
      haccp_thermal_processing_processed_by_fkey: Many<'haccp_thermal_processing'>
      haccp_thermal_processing: Many<'haccp_thermal_processing'>
      haccp_waste_records_recorded_by_fkey: Many<'haccp_waste_records'>
      haccp_waste_records: Many<'haccp_waste_records'>
    }
  }
  // The functions of the database, each with its arguments and the rows it returns. Arguments may
  // be null but none is optional, so each has to be written out. Values that are unions in Tables,
  // such as severity or overall_status, are plain strings here and need narrowing before they go
  // into code that expects the union. In the paginated ones total_count is a column of each row,
  // so an empty page brings no count at all.
  interface Procedures {
    /**
     * Goes by organization, not by branch. The rows bring the branch as a name, which may be null,
     * and leave out branch_id, source_table and source_id.
     */
    get_haccp_alerts_paginated: { args: { p_organization_id: string | null; p_limit: number | null; p_offset: number | null; p_filter: string | null }; rows: Rows<{ id: string; alert_type: string; severity: string; title: string; message: string | null; branch_name: string | null; is_read: boolean; is_resolved: boolean; resolved_at: string | null; resolution_notes: string | null; created_at: string; total_count: number }> }
    get_haccp_audits_paginated: { args: { p_organization_id: string | null; p_limit: number | null; p_offset: number | null; p_audit_type: string | null }; rows: Rows<{ id: string; audit_type: string; auditor_name: string; auditor_organization: string | null; areas_audited: string[] | null; overall_score: number | null; overall_result: string; recommendations: string[] | null; corrective_actions_required: boolean; corrective_actions_deadline: string | null; follow_up_date: string | null; notes: string | null; recorded_by: string | null; audit_date: string; total_count: number }> }
    /**
     * The shape of a JSON column is looked up under the function's name, not the table's, so a
     * change of shape concerns both keys.
     */
    get_haccp_cleanliness_records_paginated: { args: { p_branch_id: string | null; p_limit: number | null; p_offset: number | null; p_date_from: string | null; p_date_to: string | null }; rows: Rows<{ id: string; cleaning_date: string; area_id: string | null; area_name: string; cleaning_type: string; checklist_completed: Shaped<'get_haccp_cleanliness_records_paginated.checklist_completed'>; chemicals_used: Shaped<'get_haccp_cleanliness_records_paginated.chemicals_used'>; equipment_cleaned: string[] | null; surfaces_cleaned: string[] | null; staff_hygiene_check: boolean; hand_washing_check: boolean; uniform_check: boolean; overall_status: string; corrective_actions: string | null; notes: string | null; performed_by: string | null; total_count: number }> }
    get_haccp_cooling_records_paginated: { args: { p_branch_id: string | null; p_limit: number | null; p_offset: number | null; p_date_from: string | null; p_date_to: string | null }; rows: Rows<{ id: string; cooling_date: string; product_name: string; product_batch: string | null; initial_temperature: number; target_temperature: number | null; final_temperature: number | null; start_time: string; end_time: string | null; cooling_method: string; time_to_cool_minutes: number | null; max_cooling_time_minutes: number | null; cooling_acceptable: boolean; intermediate_readings: Shaped<'get_haccp_cooling_records_paginated.intermediate_readings'>; corrective_action: string | null; notes: string | null; cooled_by: string | null; total_count: number }> }
    /**
     * Filters by organization and status but not by date or branch; the rows do carry branch_id.
     */
    get_haccp_corrective_actions_paginated: { args: { p_organization_id: string | null; p_limit: number | null; p_offset: number | null; p_status: string | null }; rows: Rows<{ id: string; branch_id: string | null; source_type: string; issue_description: string; root_cause: string | null; action_taken: string; deadline: string | null; notes: string | null; status: string; issue_date: string; action_date: string | null; verification_date: string | null; verified_by: string | null; created_by: string | null; total_count: number }> }
    /**
     * Figures for one branch without paging or total_count. next_ddd is the only one that may be
     * null, so the counts can be shown without a test.
     */
    get_haccp_dashboard_stats: { args: { p_branch_id: string | null }; rows: Rows<{ readings_today: number; temperature_alerts: number; deliveries_today: number; deliveries_rejected: number; cleanliness_today: number; thermal_today: number; cooling_today: number; waste_week_kg: number; alerts_unread: number; alerts_critical: number; corrective_actions_open: number; next_ddd: string | null; expiring_documents: number }> }
    /**
     * Has no date arguments, unlike the lists of cleaning, cooling, deliveries, heat treatment and
     * waste.
     */
    get_haccp_ddd_protocols_paginated: { args: { p_branch_id: string | null; p_limit: number | null; p_offset: number | null }; rows: Rows<{ id: string; protocol_date: string; protocol_type: string; service_provider: string; contractor_id: string | null; service_provider_license: string | null; technician_name: string | null; areas_covered: string[] | null; chemicals_used: Shaped<'get_haccp_ddd_protocols_paginated.chemicals_used'>; methods_used: string[] | null; findings: string | null; pests_found: Shaped<'get_haccp_ddd_protocols_paginated.pests_found'>; recommendations: string | null; next_service_date: string | null; certificate_number: string | null; certificate_expiry: string | null; cost: number | null; notes: string | null; recorded_by: string | null; total_count: number }> }
    get_haccp_delivery_controls_paginated: { args: { p_branch_id: string | null; p_limit: number | null; p_offset: number | null; p_date_from: string | null; p_date_to: string | null }; rows: Rows<{ id: string; delivery_date: string; supplier_name: string; contractor_id: string | null; supplier_contact: string | null; invoice_number: string | null; driver_name: string | null; vehicle_registration: string | null; vehicle_cleanliness: string | null; vehicle_temperature: number | null; products: Shaped<'get_haccp_delivery_controls_paginated.products'>; packaging_condition: string | null; labels_correct: boolean | null; expiry_dates_valid: boolean | null; temperature_on_arrival: number | null; temperature_acceptable: boolean | null; organoleptic_assessment: string | null; organoleptic_notes: string | null; overall_status: string; rejection_reason: string | null; notes: string | null; controlled_by: string | null; total_count: number }> }
    /**
     * Returns a row per device and not per reading: moments and temperatures are two arrays in
     * place of single points. The moments are numbers here, while last_time is a string. The last_
     * columns may all be null, so a device without a reading still fits the type.
     */
    get_haccp_temperature_curves: { args: { p_branch_id: string | null; p_date_from: string | null; p_date_to: string | null; p_pieces: number | null; p_device_id: string | null }; rows: Rows<{ device_id: string; name: string; location: string; device_type: string; min_temp: number; max_temp: number; last_reading_id: string | null; last_temperature: number | null; last_time: string | null; out_since: string | null; open_alerts: number; moments: number[]; temperatures: number[] }> }
    /**
     * The only paginated function that can be narrowed down to one device, and its rows keep
     * organization_id and branch_id.
     */
    get_haccp_temperature_readings_paginated: { args: { p_branch_id: string | null; p_limit: number | null; p_offset: number | null; p_date_from: string | null; p_date_to: string | null; p_device_id: string | null }; rows: Rows<{ id: string; organization_id: string; branch_id: string; location_name: string | null; device_name: string | null; device_id: string | null; device_type: string | null; temperature: number; min_threshold: number | null; max_threshold: number | null; is_alert: boolean; notes: string | null; recorded_by: string | null; reading_time: string; alert_acknowledged: boolean; alert_acknowledged_by: string | null; alert_acknowledged_at: string | null; corrective_action: string | null; total_count: number }> }
    get_haccp_thermal_processing_paginated: { args: { p_branch_id: string | null; p_limit: number | null; p_offset: number | null; p_date_from: string | null; p_date_to: string | null }; rows: Rows<{ id: string; processing_date: string; product_name: string; product_batch: string | null; process_type: string; initial_temperature: number | null; target_temperature: number | null; achieved_temperature: number; core_temperature: number | null; processing_time_minutes: number | null; start_time: string | null; end_time: string | null; temperature_acceptable: boolean; equipment_used: string | null; corrective_action: string | null; notes: string | null; processed_by: string | null; total_count: number }> }
    /**
     * Adds contractor_name, which the table does not have; it may be null, as contractor_id may.
     */
    get_haccp_waste_records_paginated: { args: { p_branch_id: string | null; p_limit: number | null; p_offset: number | null; p_date_from: string | null; p_date_to: string | null }; rows: Rows<{ id: string; record_date: string; waste_type: string; product_name: string; product_batch: string | null; quantity: number; unit: string; expiry_date: string | null; reason: string; reason_details: string | null; disposal_method: string | null; contractor_id: string | null; disposal_company: string | null; disposal_document_number: string | null; estimated_value: number | null; notes: string | null; recorded_by: string | null; contractor_name: string | null; total_count: number }> }
  }
}
