select files.bucket('equipment-documents', path => 'organization/equipment', see => 'delete equipment',
  add => 'create equipment or edit equipment',
  remove => 'edit equipment or delete equipment or create equipment signed created_by');
select files.bucket('vehicle-documents', path => 'organization/vehicles', see => 'delete vehicles',
  add => 'create vehicles or edit vehicles', remove => 'edit vehicles or delete vehicles');
