/** An entry of a pager's list of page sizes. */
export interface PageSizeOption {
  name: string;
  description: string;
  size: number;
}

export function pageSizeOption(size: number): PageSizeOption {
  return { name: `1–${size}`, description: `${size} entries per page`, size };
}
