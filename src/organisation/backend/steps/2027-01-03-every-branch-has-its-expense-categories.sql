-- Branches from before every new one began with the usual categories: whoever has none gets them, and the costs of cars,
-- which the expenses ask for by name, have theirs everywhere.
-- from expense_categories, branches
insert into expense_categories (organization_id, branch_id, name, color)
select organization_id, id, usual.name, usual.color
from branches branch, (values
  ('Samochód', '#3B82F6'),
  ('Czynsz', '#8B5CF6'),
  ('Dostawcy typu Uber', '#F97316'),
  ('Media', '#3B82F6'),
  ('Naprawy', '#EF4444'),
  ('Opakowania', '#A855F7'),
  ('Pozostałe', '#6B7280'),
  ('Reklama', '#EC4899'),
  ('Spożywcze', '#22C55E'),
  ('Środki czystości', '#06B6D4'),
  ('Wyposażenie', '#F59E0B')) usual (name, color)
where not exists (
  select from expense_categories known
  where known.branch_id = branch.id and (usual.name <> 'Samochód' or known.name = usual.name));
