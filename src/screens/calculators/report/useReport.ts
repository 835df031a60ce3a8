import { useEffect, useRef, useState } from 'react';

import { htmlToPdf } from '@/platform/htmlToPdf';
import { i18n } from '@/translations';
import { showMessage } from '@/utils/flash';

/** Writes a report. `make` answers its address, or nothing when it could not be made, and the user has been told. */
export function useReport(name: string) {
  const [generating, setGenerating] = useState(false);
  const make = async (html: () => string): Promise<string | undefined> => {
    setGenerating(true);
    try {
      return await htmlToPdf(html(), name);
    } catch (error) {
      console.error('PDF generation failed:', error);
      showMessage({ message: i18n.t('The PDF could not be made. Please try again.'), type: 'danger' });
    } finally {
      setGenerating(false);
    }
  };
  return { generating, make };
}

/** Leaves a viewer a moment after the press: the phone's page view may still be drawing. */
export function useLeaveViewer(leave: () => void) {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  return () => {
    clearTimeout(timer.current);
    timer.current = setTimeout(leave, 300);
  };
}
