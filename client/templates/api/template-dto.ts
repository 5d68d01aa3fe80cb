/** A template as the server tells it after a change. */
export interface TemplateUpdateResponseDto {
  id: number;
  name: string;
  response: string;
  templateFolderId?: number | null;
  attachments?: { id: number; mediaUrl: string; mimeType: string; size: number }[];
}

export interface ChangePresetResponseOrderDto {
  changedOrders: { id: number; sortKey: number }[];
}
