/*
 * Converts attachment records into media items and back, renaming keys between the wire's spelling
 * and the client's. VlmMediaService decides what is a video or a document, and it also does the
 * whole conversion for MediaDto, so those methods here only pass the call on. Some of them make
 * the same call under two names and differ at most in the declared type of the result. The class
 * holds no state of its own.
 */
import { inject, Service } from '@angular/core';
import type { AttachmentDto, AttachmentModelDto, MmsMediaDto, RenewUrlsRequest } from './media-dto';
import type { AttachmentModel, MediaDto, MediaItem, MmsMedia, UploadedMedia } from './media-item';
import { VlmMediaService } from './vlm-media-service';

type List<T> = readonly T[] | null | undefined;

/** Turns the server's attachment records into media items and back; an absent list gives an empty one. */
@Service()
export class AttachmentsMapService {
  private readonly vlmMediaService = inject(VlmMediaService);

  /**
   * Judges by the address alone, while the mappers below also hand over the MIME type.
   */
  isVideo(url: string): boolean {
    return this.vlmMediaService.isVideo({ url });
  }

  isPdf(url: string): boolean {
    return this.vlmMediaService.isDoc(url);
  }

  /**
   * The same call as mapMediaUploaded, with the result declared as the more general MediaItem.
   */
  mapMedia(media: MediaDto): MediaItem {
    return this.vlmMediaService.mapMediaUploaded(media);
  }

  mapMedias(list: List<MediaDto>): MediaItem[] {
    return this.vlmMediaService.mapMediasUploaded(list);
  }

  mapMediaUploaded(media: MediaDto): UploadedMedia {
    return this.vlmMediaService.mapMediaUploaded(media);
  }

  mapMediasUploaded(list: List<MediaDto>): UploadedMedia[] {
    return this.vlmMediaService.mapMediasUploaded(list);
  }

  mapUploadedToMediaDto(media: MediaItem): MediaDto {
    return this.vlmMediaService.mapUploadedToMediaDto(media);
  }

  mapUploadedMediasToMediaDto(list: List<MediaItem>): MediaDto[] {
    return this.vlmMediaService.mapUploadedMediasToMediaDto(list);
  }

  /**
   * Gives the same result as mapUploadedToMediaDto, so a change to one usually concerns both.
   */
  mapAttachmentToMediaDto(media: MediaItem): MediaDto {
    return this.vlmMediaService.mapUploadedToMediaDto(media);
  }

  mapAttachmentsToMediaDto(list: List<MediaItem>): MediaDto[] {
    return this.vlmMediaService.mapUploadedMediasToMediaDto(list);
  }

  mapAttachment({ MimeType: mimeType, MediaURL: url, ShouldBeCopied, Size }: AttachmentDto): MediaItem {
    const isVideo = this.vlmMediaService.isVideo({ mimeType, url });
    return { mimeType, url, isVideo, shouldBeCopied: ShouldBeCopied, size: Size };
  }

  /** For messages under edit: the kind and the size of the file play no part there. */
  mapAttachmentToMedia({ MimeType, MediaURL, ShouldBeCopied }: AttachmentDto): MediaItem {
    // A video gets isVideo false here too, so a caller that needs the real kind or size must use
    // mapAttachment.
    return { mimeType: MimeType, url: MediaURL, isVideo: false, shouldBeCopied: ShouldBeCopied, size: 0 };
  }

  /**
   * isVideo and size aren't sent back; mapAttachment works out the kind again from the MIME type
   * and the address.
   */
  mapAttachmentToDto({ url, mimeType, shouldBeCopied }: MediaItem): AttachmentDto {
    return { MediaURL: url, MimeType: mimeType, ShouldBeCopied: shouldBeCopied };
  }

  mapAttachmentsToDto(list: List<MediaItem>): AttachmentDto[] {
    return (list ?? []).map((media) => this.mapAttachmentToDto(media));
  }

  /**
   * The video check gets both the MIME type and the address, but the PDF check sees only the
   * address.
   */
  mapResponseMms({ Id, MediaUrl: url, MimeType: mimeType, PresetResponseId, Size }: MmsMediaDto): MmsMedia {
    return {
      id: Id,
      url,
      mimeType,
      isVideo: this.vlmMediaService.isVideo({ mimeType, url }),
      presetResponseId: PresetResponseId,
      size: Size,
      isPdf: this.isPdf(url),
    };
  }

  mapResponseMmsList(list: List<MmsMediaDto>): MmsMedia[] {
    return (list ?? []).map((media) => this.mapResponseMms(media));
  }

  mapAttachmentModel({ id, mimeType, mediaUrl: url }: AttachmentModelDto): AttachmentModel {
    return { id, mimeType, url, isVideo: this.vlmMediaService.isVideo({ mimeType, url }), isPdf: this.isPdf(url) };
  }

  mapRenewRequest(items: List<MediaItem>, dashboardId: LocationId): RenewUrlsRequest {
    // Each item gives one entry, even without an address, and the order stays. The answer is
    // matched to the items by position, so leaving one out would shift those after it.
    return { locationId: dashboardId, urls: (items ?? []).map((item) => item.url ?? '') };
  }
}
