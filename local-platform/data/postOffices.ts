import type { Seeds } from '../engine/seeds';

/** Pincode, state, district as the directory writes it, division, offices. */
const offices: [string, string, string, string, string[]][] = [
  ['600001', 'Tamil Nadu', 'CHENNAI', 'Chennai GPO', ['Chennai G.P.O.', 'Flower Bazaar', 'Mannady']],
  ['600017', 'Tamil Nadu', 'CHENNAI', 'Chennai City South', ['Thyagarayanagar', 'Hindi Prachar Sabha']],
  ['600020', 'Tamil Nadu', 'CHENNAI', 'Chennai City South', ['Adyar', 'Kasturibai Nagar']],
  ['600040', 'Tamil Nadu', 'CHENNAI', 'Chennai City North', ['Anna Nagar', 'Shenoy Nagar']],
  ['600042', 'Tamil Nadu', 'CHENNAI', 'Chennai City South', ['Velachery']],
  ['641001', 'Tamil Nadu', 'COIMBATORE', 'Coimbatore', ['Coimbatore H.O', 'Town Hall']],
  ['641004', 'Tamil Nadu', 'COIMBATORE', 'Coimbatore', ['Peelamedu']],
  ['625001', 'Tamil Nadu', 'MADURAI', 'Madurai', ['Madurai H.O', 'Meenakshi Temple']],
  ['636001', 'Tamil Nadu', 'SALEM', 'Salem East', ['Salem H.O', 'Shevapet']],
  ['620001', 'Tamil Nadu', 'TIRUCHIRAPPALLI', 'Tiruchirappalli', ['Tiruchirappalli H.O']],
  ['627001', 'Tamil Nadu', 'TIRUNELVELI', 'Tirunelveli', ['Tirunelveli Junction']],
  ['638001', 'Tamil Nadu', 'ERODE', 'Erode', ['Erode H.O']],
  ['613001', 'Tamil Nadu', 'THANJAVUR', 'Thanjavur', ['Thanjavur H.O']],
  ['632001', 'Tamil Nadu', 'VELLORE', 'Vellore', ['Vellore H.O']],
  ['605001', 'Puducherry', 'PUDUCHERRY', 'Puducherry', ['Puducherry H.O']],
  ['560001', 'Karnataka', 'BENGALURU', 'Bengaluru GPO', ['Bengaluru G.P.O.', 'Vidhana Soudha']],
  ['560034', 'Karnataka', 'BENGALURU', 'Bengaluru South', ['Koramangala', 'Agara']],
  ['570001', 'Karnataka', 'MYSURU', 'Mysuru', ['Mysuru H.O']],
  ['500001', 'Telangana', 'HYDERABAD', 'Hyderabad GPO', ['Hyderabad G.P.O.']],
  ['500081', 'Telangana', 'HYDERABAD', 'Hyderabad South East', ['Cyberabad', 'Madhapur']],
  ['530001', 'Andhra Pradesh', 'VISAKHAPATNAM', 'Visakhapatnam', ['Visakhapatnam H.O']],
  ['682001', 'Kerala', 'ERNAKULAM', 'Ernakulam', ['Kochi', 'Fort Kochi']],
  ['695001', 'Kerala', 'THIRUVANANTHAPURAM', 'Thiruvananthapuram North', ['Thiruvananthapuram G.P.O.']],
  ['400001', 'Maharashtra', 'MUMBAI', 'Mumbai GPO', ['Mumbai G.P.O.', 'Town Hall']],
  ['400050', 'Maharashtra', 'MUMBAI', 'Mumbai North West', ['Bandra West']],
  ['411001', 'Maharashtra', 'PUNE', 'Pune City East', ['Pune H.O']],
  ['411038', 'Maharashtra', 'PUNE', 'Pune City West', ['Kothrud', 'Bavdhan']],
  ['380001', 'Gujarat', 'AHMEDABAD', 'Ahmedabad City', ['Ahmedabad G.P.O.']],
  ['302001', 'Rajasthan', 'JAIPUR', 'Jaipur City', ['Jaipur G.P.O.']],
  ['110001', 'Delhi', 'CENTRAL DELHI', 'New Delhi Central', ['Connaught Place', 'Janpath']],
  ['110016', 'Delhi', 'SOUTH DELHI', 'New Delhi South West', ['Hauz Khas']],
  ['226001', 'Uttar Pradesh', 'LUCKNOW', 'Lucknow', ['Lucknow G.P.O.']],
  ['201301', 'Uttar Pradesh', 'GAUTAM BUDDHA NAGAR', 'Ghaziabad', ['Noida']],
  ['700001', 'West Bengal', 'KOLKATA', 'Kolkata GPO', ['Kolkata G.P.O.']],
  ['751001', 'Odisha', 'KHORDHA', 'Bhubaneswar', ['Bhubaneswar G.P.O.']],
];

export default function postOffices({ db }: Seeds) {
  for (const [Pincode, StateName, District, Division, names] of offices) {
    for (const OfficeName of names) {
      db.insert('ContPincode', { Pincode, StateName, District, Division, OfficeName });
      db.insert('MagmaPincode', { Pincode, Locality: OfficeName });
    }
  }
}
