import { job } from '#backend/jobs/job'

/** A partner's customer counts as lost once his company is deleted, or a month after the last days that it paid for. */
export default job({
  at: '03:50',
  work: ({ run }) =>
    run(
      `update partner_referrals referral set status = present.status
       from (
         select customer.id, case
           when company.id is null or deleted_at is not null or paid_until < current_date - 31 then 'churned'
           when paid_until is null then 'registered' else 'subscribed' end as status
         from partner_referrals customer
         left join organizations company on company.id = organization_id
         cross join access.paid_until(company.id)
         where customer.status <> 'pending'
       ) present
       where present.id = referral.id and present.status <> referral.status`,
    ),
})
