-- What stood once for each person stands now for each person and employer: all of his have known it.
-- from staff.people.pesel
update staff.employments said set
  full_name = person.full_name,
  phone = person.phone,
  avatar_url = person.avatar_url,
  birth_date = person.birth_date,
  pesel = person.pesel,
  citizenship = person.citizenship,
  id_document_type = person.id_document_type,
  id_number = person.id_number,
  address_street = person.address_street,
  address_postal_code = person.address_postal_code,
  address_city = person.address_city,
  address_state = person.address_state,
  address_country = person.address_country,
  address_voivodeship = person.address_voivodeship,
  address_county = person.address_county,
  address_municipality = person.address_municipality
from staff.people person where person.id = said.user_id;

alter table staff.people
  drop column avatar_url, drop column birth_date, drop column pesel, drop column citizenship, drop column id_document_type,
  drop column id_number, drop column address_street, drop column address_postal_code, drop column address_city,
  drop column address_state, drop column address_country, drop column address_voivodeship, drop column address_county,
  drop column address_municipality;
