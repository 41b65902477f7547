-- from google_reviews.google_review_name
alter table google_reviews rename google_review_name to google_review_id;
update google_reviews set google_review_id = regexp_replace(google_review_id, '^.*/', '');
