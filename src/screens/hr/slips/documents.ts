import { graphql } from '@/graphql/tada';

import type { Answer, Row } from '../documents';

export const MY_SALARY_SLIPS = graphql(`
  query MySalarySlips($Filters: Filters) {
    MySalarySlips(Filters: $Filters) {
      Count
      SalarySlips {
        Id
        EmployeeId
        CompanyId
        SlipMonth
        MonthDays
        PaidDays
        Lop
        BasicSalary
        Hra
        Others
        VariablePay
        Pf
        Esi
        ProfessionalTax
        Tds
        OtherDeduction
        Vpf
        Lwf
        TotalEarnings
        TotalDeductions
        NetPay
        TdsYtd
        ClUsed
        PlUsed
        SlUsed
        ClBalance
        PlBalance
        SlBalance
        Status
        CompanyName
        EmployeeName
        EmployeeCode
        DesignationName
        WorkLocation
        Pan
        BankAccNo
        Uan
        CycleStartDate
        CycleEndDate
      }
    }
  }
`);

export type SalarySlip = Row<Answer<typeof MY_SALARY_SLIPS>['SalarySlips']>;
