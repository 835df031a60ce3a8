import { useState } from 'react';

import { useNav } from '@/hooks/useNav';

import { noVehicle } from './vehicleData';
import { VehiclePop } from './VehiclePop';

/** The picker as a screen of its own, for older links. No record stands behind it. */
export default function VehicleEdit() {
  const nav = useNav();
  const [data, setData] = useState(noVehicle);
  return (
    <VehiclePop
      vehicleData={data}
      change={(part) => setData((before) => ({ ...before, ...part }))}
      motorType=""
      isNew={false}
      onPopClose={nav.goBack}
    />
  );
}
