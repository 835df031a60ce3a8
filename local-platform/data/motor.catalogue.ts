/** Model, engine, price when new in thousands of rupees, and its variants: petrol unless a fuel follows a colon. */
type Model = [model: string, cc: number, price: number, variants: string];

/** The models of each make, by the catalogue's own vehicle type. */
export const catalogue: Record<string, Record<string, Model[]>> = {
  'Pvt Car': {
    'MARUTI SUZUKI': [
      ['Swift', 1197, 650, 'LXi, VXi, ZXi, ZXi Plus (O)'],
      ['Baleno', 1197, 680, 'Sigma, Delta, Zeta, Alpha'],
      ['Wagon R', 998, 560, 'LXi, VXi, VXi:CNG'],
      ['Dzire', 1197, 690, 'LXi, VXi, ZXi'],
      ['Ertiga', 1462, 890, 'VXi, ZXi, Tour M:CNG'],
      ['Brezza', 1462, 860, 'LXi, VXi, ZXi'],
    ],
    HYUNDAI: [
      ['i20', 1197, 720, 'Magna, Sportz, Asta'],
      ['Creta', 1497, 1110, 'E, SX, SX:Diesel'],
      ['Venue', 1197, 790, 'E, S, SX'],
      ['Verna', 1497, 1100, 'EX, SX'],
    ],
    HONDA: [
      ['City', 1498, 1200, 'V, VX, ZX'],
      ['Amaze', 1199, 730, 'E, S, VX'],
      ['Elevate', 1498, 1170, 'SV, ZX'],
    ],
    TOYOTA: [
      ['Innova Crysta', 2393, 2000, 'GX:Diesel, ZX:Diesel'],
      ['Glanza', 1197, 690, 'E, S, V'],
      ['Fortuner', 2755, 3600, '4x2:Diesel, 4x4:Diesel'],
    ],
    FORD: [
      ['EcoSport', 1497, 820, 'Trend, Titanium, Titanium:Diesel'],
      ['Figo', 1194, 580, 'Ambiente, Titanium'],
    ],
    'MAHINDRA AND MAHINDRA': [
      ['XUV300', 1497, 990, 'W6:Diesel, W8:Diesel'],
      ['Scorpio N', 2184, 1390, 'Z4:Diesel, Z8:Diesel'],
      ['Thar', 1997, 1430, 'AX, LX'],
    ],
    TATA: [
      ['Nexon', 1497, 880, 'XM, XZ Plus:Diesel, Fearless'],
      ['Punch', 1199, 610, 'Pure, Adventure, Adventure:CNG'],
      ['Tiago', 1199, 560, 'XE, XT, XZ Plus'],
    ],
    'NISSAN MOTORS': [['Magnite', 999, 600, 'XE, XL, XV']],
    RENAULT: [
      ['Kwid', 999, 470, 'RXL, Climber'],
      ['Triber', 999, 600, 'RXE, RXZ'],
    ],
    JEEP: [['Compass', 1956, 2070, 'Sport:Diesel, Limited:Diesel']],
    'MORRIS GARAGES': [
      ['Hector', 1451, 1400, 'Style, Sharp'],
      ['Astor', 1498, 1000, 'Sprint, Select'],
    ],
    KIA: [
      ['Seltos', 1497, 1090, 'HTE, HTK, HTX:Diesel'],
      ['Sonet', 1197, 800, 'HTE, HTK'],
    ],
    SKODA: [['Slavia', 999, 1070, 'Active, Style']],
    VOLKSWAGEN: [['Virtus', 999, 1160, 'Comfortline, Topline']],
  },
  MotorBike: {
    YAMAHA: [
      ['FZ-S', 149, 122, 'Standard, Deluxe'],
      ['R15', 155, 183, 'V4, M'],
    ],
    KTM: [['Duke 200', 199, 199, 'Standard']],
    BAJAJ: [
      ['Pulsar 150', 149, 112, 'Single Disc, Twin Disc'],
      ['Platina', 102, 69, 'Drum, Disc'],
    ],
    'HARLEY DAVIDSON': [['X440', 440, 240, 'Denim, Vivid']],
    'HERO MOTOCORP': [
      ['Splendor Plus', 97, 76, 'Drum, i3S'],
      ['Glamour', 124, 84, 'Drum, Disc'],
    ],
    HONDA: [['Shine', 123, 81, 'Drum, Disc']],
    MAHINDRA: [['Centuro', 106, 48, 'Standard']],
    SUZUKI: [['Gixxer', 155, 136, 'Standard, SF']],
    TVS: [['Apache RTR 160', 159, 120, 'Drum, Disc']],
    'ROYAL ENFIELD': [
      ['Classic 350', 349, 195, 'Halcyon, Signals, Chrome'],
      ['Hunter 350', 349, 150, 'Retro, Metro'],
    ],
    JAWA: [['42', 294, 175, 'Standard']],
  },
  Scooter: {
    HONDA: [['Activa 6G', 109, 77, 'Standard, Deluxe']],
    TVS: [['Jupiter', 109, 75, 'Drum, ZX']],
    SUZUKI: [['Access 125', 124, 81, 'Drum, Disc']],
    LML: [['NV', 149, 32, 'Standard']],
  },
  'Goods Carrying': {
    TATA: [
      ['Ace Gold', 694, 480, 'Standard, CNG:CNG'],
      ['407 Gold', 2956, 1100, 'SFC:Diesel'],
    ],
    'ASHOK LEYLAND': [
      ['Dost', 1478, 760, 'Lite:Diesel, Strong:Diesel'],
      ['Ecomet 1615', 3839, 2750, 'Tipper:Diesel, Tanker:Diesel'],
    ],
    'MAHINDRA AND MAHINDRA': [['Bolero Pik-Up', 2523, 890, 'ExtraLong:Diesel']],
    EICHER: [['Pro 2049', 2000, 1220, 'Standard:Diesel']],
  },
  'Passenger Carrying': {
    BAJAJ: [['RE Compact', 236, 235, 'Standard:CNG, Standard:LPG']],
    'FORCE MOTORS': [['Traveller', 2596, 1500, '13 Seater:Diesel, 17 Seater:Diesel']],
    TATA: [['Starbus', 3300, 2400, 'School:Diesel, Staff:Diesel']],
  },
  Miscellaneous: {
    'MAHINDRA AND MAHINDRA': [['575 DI', 2730, 700, 'XP Plus:Diesel']],
  },
};

/** State, city, district and the offices there as "code region". */
export const offices: [state: string, city: string, district: string, offices: string][] = [
  [
    'Tamil Nadu',
    'Chennai',
    'Chennai',
    'TN01 Chennai Central, TN02 Chennai North West, TN03 Chennai North East, TN04 Chennai East, TN05 Chennai North, TN06 Chennai South East, TN07 Chennai South, TN09 Chennai West, TN10 Chennai South West, TN22 Meenambakkam',
  ],
  [
    'Tamil Nadu',
    'Coimbatore',
    'Coimbatore',
    'TN37 Coimbatore South, TN38 Coimbatore North, TN66 Coimbatore Central, TN99 Coimbatore West',
  ],
  ['Tamil Nadu', 'Madurai', 'Madurai', 'TN58 Madurai South, TN59 Madurai North, TN64 Madurai Central'],
  ['Tamil Nadu', 'Trichy', 'Tiruchirappalli', 'TN45 Trichy West, TN48 Srirangam, TN81 Trichy East'],
  ['Tamil Nadu', 'Salem', 'Salem', 'TN30 Salem West, TN54 Salem East'],
  [
    'Karnataka',
    'Bengaluru',
    'Bengaluru Urban',
    'KA01 Koramangala, KA02 Rajajinagar, KA03 Indiranagar, KA04 Yeshwanthpur, KA05 Jayanagar',
  ],
  ['Karnataka', 'Mysuru', 'Mysuru', 'KA09 Mysuru West'],
  ['Karnataka', 'Chamarajanagar', 'Chamarajanagar', 'KA10 Chamarajanagar'],
  ['Karnataka', 'Belagavi', 'Belagavi', 'KA22 Belagavi'],
  ['Kerala', 'Thiruvananthapuram', 'Thiruvananthapuram', 'KL01 Thiruvananthapuram, KL22 Kazhakkoottam'],
  ['Kerala', 'Kochi', 'Ernakulam', 'KL07 Ernakulam'],
  ['Kerala', 'Palakkad', 'Palakkad', 'KL09 Palakkad'],
  ['Kerala', 'Malappuram', 'Malappuram', 'KL10 Malappuram'],
  [
    'Telangana',
    'Hyderabad',
    'Hyderabad',
    'TS09 Hyderabad Central, TS10 Hyderabad North, TS11 Hyderabad East',
  ],
  ['Maharashtra', 'Mumbai', 'Mumbai', 'MH01 Mumbai Central, MH02 Mumbai West, MH03 Mumbai East'],
  ['Maharashtra', 'Pune', 'Pune', 'MH12 Pune'],
  ['Delhi', 'Delhi', 'New Delhi', 'DL01 Delhi North, DL03 Delhi South'],
  ['Puducherry', 'Puducherry', 'Puducherry', 'PY01 Puducherry'],
];
