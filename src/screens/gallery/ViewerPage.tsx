import { StyleSheet, View } from 'react-native';

import { ExcelWord } from '@/components/forms/viewers/ExcelWord';
import { FileViewer } from '@/components/forms/viewers/FileViewer';
import { ImageViewerComponent } from '@/components/forms/viewers/ImageViewerComponent';
import { PDFDownload } from '@/components/forms/viewers/PDFDownload';
import { VideoViewer } from '@/components/forms/viewers/VideoViewer';
import { serverConfig } from '@/settings';

import { Sample } from './Sample';

const stored = `${serverConfig.uploadUrl}chat/loan/7/`;

/** Stored files. */
export const ViewerPage = () => (
  <>
    <Sample name="PDFDownload, ImageViewerComponent, VideoViewer">
      <View style={styles.tiles}>
        <PDFDownload fileUrl={`${stored}Pan card.pdf`} text="KycFile .pdf" />
        <ImageViewerComponent fileUrl={`${serverConfig.uploadUrl}profile/7/Img`} text="Photo" />
        <VideoViewer fileUrl={`${stored}intro.mp4`} label="Intro" />
      </View>
    </Sample>
    <Sample name="ExcelWord">
      <View style={styles.tiles}>
        <ExcelWord fileUrl={`${stored}sheet.xlsx`} type="excel" />
        <ExcelWord fileUrl={`${stored}letter.docx`} type="word" />
      </View>
    </Sample>
    <Sample name="FileViewer">
      <FileViewer file={`${stored}newsletter.pdf`} />
    </Sample>
  </>
);

const styles = StyleSheet.create({ tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: 20 } });
