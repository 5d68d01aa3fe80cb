export { KeywordsApiService } from './keywords/api/keywords-api-service';
export { KeywordsService } from './keywords/keywords-service';
