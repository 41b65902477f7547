select files.bucket('equipment-documents', path => 'organization/equipment', see => access.opens_asset('equipment', 'subject'),
  add => 'edit equipment with subject in branch by created_by holding own_equipment '
    'or create equipment with subject in branch by created_by holding own_equipment',
  remove => 'edit equipment with subject in branch by created_by holding own_equipment '
    'or create equipment with own subject '
    'or delete equipment with subject in branch by created_by holding own_equipment');
select files.bucket('vehicle-documents', path => 'organization/vehicles', see => access.opens_asset('vehicles', 'subject'),
  add => 'edit vehicles with subject in branch by created_by holding own_vehicles '
    'or create vehicles with subject in branch by created_by holding own_vehicles',
  remove => 'edit vehicles with subject in branch by created_by holding own_vehicles '
    'or create vehicles with own subject '
    'or delete vehicles with subject in branch by created_by holding own_vehicles');
