-- Branches from before every new one began with the usual areas: whoever has none gets them.
-- from haccp_cleanliness_areas, branches
insert into haccp_cleanliness_areas (organization_id, branch_id, name, checklist_items)
select organization_id, id, usual.name, usual.items
from branches branch, (values
  ('Kuchnia', '{Blaty i deski umyte,Podłoga umyta,Okap przetarty,Kosze opróżnione}'::text[]),
  ('Magazyn', '{Regały czyste,Towar nie stoi na podłodze}'),
  ('Sala', '{Stoliki i krzesła,Podłoga}'),
  ('Toalety', '{Umywalki i armatura,Mydło i ręczniki uzupełnione,Podłoga}')) usual (name, items)
where not exists (select from haccp_cleanliness_areas known where known.branch_id = branch.id);
