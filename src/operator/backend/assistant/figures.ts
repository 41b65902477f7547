/*
 * Gives the language model a fixed set of questions it can put to a company's data. A table pairs
 * each with the right it needs, the parameters it takes and the SQL that answers it, and
 * figuresFor turns the rows into functions the model can call. A call runs in a transaction as the
 * person who asks: it is made read-only, the right is required, and then the query runs with the
 * company as $1 and the model's arguments behind it.
 */
import type { LookUp } from '#backend/languageModel'
import type { FunctionContext } from '#backend/functions/serverFunction'

/**
 * The text reaches SQL as it came and is cast there with ::date, so anything that is no date makes
 * the query fail.
 */
const day = { type: 'string', description: 'dzień: RRRR-MM-DD' }
/**
 * The order counts: from becomes $2 and until $3. Sales and best sellers cut the span to 92 days
 * with $2 + 91, so one from 2027-01-01 ends on 2027-04-02 at the latest. Best sellers turn that
 * last day into a moment, one millisecond before the next midnight in Warsaw.
 */
const span = { from: day, until: day }
/**
 * The queries turn an empty text into null with nullif before they hand it on as the search.
 */
const search = { type: 'string', description: 'szukany tekst; pusty: wszystko' }

/**
 * One row of the table. The placeholders of sql from $2 on have to match the keys of takes in
 * number and order, which no type checks.
 */
interface Figure {
  /** module and action; without them the model hears of a refusal, not that there is nothing */
  right: [string, string]
  /**
   * What the model chooses by and explains the numbers with, so units and limits that the query
   * sets have to be told here as well.
   */
  description: string
  takes: Record<string, object>
  /** $1 is the company, the others what the figure takes, as texts; only what the person may see comes back. */
  sql: string
}

/** What the assistant may read of a company. Each asks for the rights that the page with the same figures asks for. */
const figures = {
  sales: {
    right: ['reports', 'reports_can_access_today'],
    description: 'sprzedaż POS: obrót brutto w zł i liczba rachunków według dni i lokali, najwyżej 92 dni',
    takes: span,
    sql: `select day, branch.name as branch, total_amount as gross, order_count as bills
      from get_daily_sales($1, array(select generate_series($2::date, least($3::date, $2::date + 91), '1 day')::date)) sold
      join branches branch on branch.id = branch_id order by day, branch.name`,
  },
  best_sellers: {
    right: ['reports', 'reports_can_access_trends'],
    description: 'najlepiej sprzedające się produkty każdego lokalu: liczba sztuk i obrót brutto w zł, najwyżej 92 dni',
    takes: span,
    sql: `select branch.name as branch, product_name as product, quantity, revenue as gross
      from branches branch cross join lateral get_top_products_for_month($1, $2::timestamp at time zone 'Europe/Warsaw',
        (least($3::date, $2::date + 91) + 1)::timestamp at time zone 'Europe/Warsaw' - interval '1 millisecond',
        branch.id, 20)
      where organization_id = $1 and status = 'active' and branch.id = any (access.branches('reports'))
      order by branch.name, revenue desc`,
  },
  results: {
    right: ['reports', 'reports_can_access_finance'],
    description:
      'wynik lokali: przychody z raportów dobowych, POS i faktur, wynagrodzenia i koszty według kategorii, w zł',
    takes: span,
    sql: `select branch.name as branch, daily_reports_revenue, pos_revenue, invoices_revenue, salaries,
        (select jsonb_object_agg(coalesce(each ->> 'name', 'bez kategorii'), each -> 'total')
          from jsonb_path_query(expenses_by_category, '$.*') each) as expenses
      from get_branch_revenue_summary($1, $2::date, $3::date) result join branches branch on branch.id = branch_id
      order by branch.name`,
  },
  expenses: {
    right: ['expenses', 'view'],
    description: 'koszty i faktury zakupowe, najnowsze 100, z sumą wszystkich; kwoty w zł',
    takes: { ...span, search },
    sql: `select expense_date as day, branch_name as branch, contractor_name as supplier, category_name as category,
        invoice_number, amount_gross as gross, payment_status, payment_due_date, total_count as of,
        total_amount_gross as total_gross
      from get_organization_expenses_paginated($1, 100, 0, p_date_from => $2::date, p_date_to => $3::date,
        p_search_query => nullif($4::text, ''))`,
  },
  invoices: {
    right: ['invoices', 'view'],
    description: 'faktury sprzedażowe od podanego dnia, najnowsze 100, z tym, co zostało do zapłaty',
    takes: { from: day, search },
    sql: `select invoice_date as day, invoice_number, contractor_name as buyer, amount_gross as gross, currency_code as currency,
        amount_remaining as unpaid, due_date, payment_status, total_count as of
      from get_organization_invoices_paginated($1, 100, 0, p_date_from => $2::date, p_search_query => nullif($3::text, ''))`,
  },
  stock: {
    right: ['inventory', 'view'],
    description:
      'stany magazynowe: ilość, minimum i czy trzeba dokupić, najwyżej 100 produktów, najpierw te do kupienia',
    takes: { search },
    sql: `select product.name as product, branch.name as branch, current_quantity as quantity, unit, min_quantity as minimum,
        needs_to_buy, total_count as of
      from get_organization_inventory_products_paginated($1, 100, 0, nullif($2::text, ''),
        p_view_mode => case when $2::text = '' then 'to-buy' else 'all' end) product
      left join branches branch on branch.id = product.branch_id`,
  },
  daily_reports: {
    right: ['daily_reports', 'view'],
    description:
      'raporty dobowe lokali: utarg z kasy fiskalnej, karty, dostawy, różnica w gotówce, najnowsze 100; kwoty w zł',
    takes: span,
    sql: `select report_date as day, branch_name as branch, status, fiscal_report_amount as takings,
        card_terminal_amount as cards, total_delivery_sales as delivery, cash_difference, total_count as of
      from get_organization_daily_reports_paginated($1, 100, 0, p_date_from => $2::date, p_date_to => $3::date)`,
  },
} satisfies Record<string, Figure>

/**
 * The figures as the language model looks them up. Whatever it was told to do, it can name one of these and no statement of
 * its own, it reads one company with the rights of the person who asks, and the database lets nothing be changed meanwhile.
 */
export function figuresFor({ backend, caller }: FunctionContext, organization: string): Record<string, LookUp> {
  // Makes a table row into a pair of function name and lookup. The schema requires every parameter
  // and allows no others, so the model leaves a search out by sending an empty text, not by
  // omitting the key.
  const each = ([name, { right, description, takes, sql }]: [string, Figure]): [string, LookUp] => [
    name,
    {
      description,
      parameters: { type: 'object', properties: takes, required: Object.keys(takes), additionalProperties: false },
      // Runs anew with each call of the model, under the rights of the caller and not of the
      // service.
      work: (told) =>
        backend.database.transaction(caller, async (run) => {
          // Comes first, so that it covers all that follows: Postgres then rejects writes to
          // ordinary tables, even from functions that the query calls, and does not let the
          // transaction return to read-write once a query has run.
          await run('set transaction read only')
          // A statement of its own before the figures, with module and action as $2 and $3, for
          // sales 'reports' and 'reports_can_access_today'.
          await run('select access.require($1, $2, $3)', [organization, ...right])
          // Goes by the keys of takes and not by what the model sent, so the order of its
          // arguments does not matter and unknown ones are dropped. For expenses this gives from,
          // until and search, which become $2, $3 and $4.
          const given = Object.keys(takes).map((key) => told[key])
          // The arguments come from a model and may have any type. Whatever is no text becomes an
          // empty one, which keeps the number of values right: as a search it filters nothing, as
          // a day it fails in the cast.
          return run(sql, [organization, ...given.map((value) => (typeof value === 'string' ? value : ''))])
        }),
    },
  ]
  // The keys of the table become the names by which the model calls the functions.
  return Object.fromEntries(Object.entries(figures).map(each))
}
