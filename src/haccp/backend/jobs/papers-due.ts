/*
 * Gathers due days from three tables into one list and turns those near today into warnings. The
 * organization's settings row decides both whether it hears of a kind of deadline and how many
 * days ahead; without such a row the join drops the deadline. A visit counts only while its branch
 * has no later one, so a next_service_date that has been followed up stays quiet.
 */
import { job } from '#backend/jobs/job'

/**
 * Tells the company of documents that expire, visits against pests and deadlines of audits, as long before as it wants.
 * Each day that something is due has one alert.
 */
export default job({
  at: '07:00',
  // The alert's id is a hash of the source's id and its due day, so the daily run adds nothing
  // until that day is changed. With a threshold of 14, a paper that ends on 20 June is picked up
  // from 6 to 27 June; a null day fails the comparison and gives no alert.
  work: ({ run }) =>
    run(`
      with today as (select (now() at time zone 'Europe/Warsaw')::date as day),
      due (about, alert_type, title, source_table, id, organization_id, branch_id, day) as (
        select 'document', 'document_expiry', 'Dokument traci ważność: ' || title, 'haccp_documents', id, organization_id,
          null::uuid, valid_to
        from haccp_documents where is_active
        union all
        select 'ddd', 'ddd_service_due', 'Wizyta DDD: ' || service_provider, 'haccp_ddd_protocols', id, organization_id,
          branch_id, next_service_date
        from haccp_ddd_protocols visit where not exists (
          select from haccp_ddd_protocols later
          where later.branch_id = visit.branch_id and later.protocol_date > visit.protocol_date)
        union all
        select 'audit', 'audit_scheduled', 'Termin działań po audycie: ' || auditor_name, 'haccp_audits', id,
          organization_id, null, corrective_actions_deadline
        from haccp_audits where corrective_actions_required
      )
      insert into haccp_alerts (id, organization_id, branch_id, alert_type, severity, title, message, source_table, source_id)
      select md5(due.id::text || due.day)::uuid, due.organization_id, due.branch_id, due.alert_type, 'warning', due.title,
        to_char(due.day, 'DD.MM.YYYY'), due.source_table, due.id
      from due
      join haccp_alert_settings wish on wish.organization_id = due.organization_id and wish.alert_type = due.about
      cross join today
      -- what was over long before anybody entered it is no news
      where wish.is_enabled and due.day - today.day between -7 and wish.threshold_value
      on conflict (id) do nothing`),
})
