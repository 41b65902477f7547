-- A question with its answers. Those that come with their ids keep them, so that earlier attempts still say what was chosen.
create function save_training_question(
  p_id uuid,
  p_training_id uuid,
  p_question_text text,
  p_question_type text,
  p_explanation text, -- or null
  p_points integer,
  p_answers jsonb
) returns void
language plpgsql set search_path = ''
as $$
declare
  kept jsonb := (
    select coalesce(jsonb_agg(answer order by place), '[]') from jsonb_array_elements(p_answers) with ordinality given (answer, place)
    where trim(answer ->> 'answer_text') <> '');
  correct integer := (select count(*) from jsonb_array_elements(kept) answer where (answer ->> 'is_correct')::boolean);
begin
  if jsonb_array_length(kept) < 2 then
    raise exception 'Dodaj co najmniej dwie odpowiedzi.';
  end if;
  if correct = 0 or correct > 1 and p_question_type <> 'multiple' then
    raise exception 'Zaznacz poprawną odpowiedź.';
  end if;
  insert into public.training_questions as known (id, training_id, question_text, question_type, explanation, points)
    values (p_id, p_training_id, p_question_text, p_question_type, nullif(p_explanation, ''), p_points)
    on conflict (id) do update set question_text = excluded.question_text, question_type = excluded.question_type,
      explanation = excluded.explanation, points = excluded.points
    where known.training_id = excluded.training_id;
  if not found then
    perform access.refuse();
  end if;
  delete from public.training_answers where question_id = p_id and id not in (
    select (answer ->> 'id')::uuid from jsonb_array_elements(kept) answer);
  insert into public.training_answers as known (id, question_id, answer_text, is_correct, order_index)
    select (answer ->> 'id')::uuid, p_id, answer ->> 'answer_text', (answer ->> 'is_correct')::boolean, place - 1
    from jsonb_array_elements(kept) with ordinality given (answer, place)
    on conflict (id) do update set answer_text = excluded.answer_text, is_correct = excluded.is_correct,
      order_index = excluded.order_index
    where known.question_id = excluded.question_id;
end
$$;

-- Pictures stored for any training of the company, the newest first.
create function get_training_images(
  p_organization_id uuid,
  p_search text, -- or null
  p_limit integer,
  p_offset integer
) returns table (path text, name text, created_at timestamptz, total_count integer)
language plpgsql stable security definer set search_path = ''
as $$
begin
  perform access.require(p_organization_id, 'trainings', 'manage');
  return query
    select image.path::text, found.name, image.created_at, (count(*) over ())::integer
    from files.objects image
    cross join lateral (select regexp_replace(image.path, '^.*/', '') as name) found
    where image.bucket = 'trainings' and image.organization_id = p_organization_id and image.type like 'image/%'
      and image.path not like '%/files/%' and (p_search is null or strpos(access.plain(found.name), access.plain(p_search)) > 0)
    order by image.created_at desc, image.path
    limit p_limit offset p_offset;
end
$$;

grant execute on function save_training_question, get_training_images to authenticated;
