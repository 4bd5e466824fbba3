/*
 * Declares what the app's screens and dialogs take and what they hand back, and maps their names
 * to functions that load their classes. The declarations are merged into the navigation module,
 * which makes opening and closing by name typed. The types at the end take each class out of its
 * loader's type and hold its inputs against the declared parameters. A changed input therefore has
 * to be changed in two places, in the class and in its entry here. At run time only the table of
 * loaders is left, exported as `screens`.
 */
import type { Type } from '@angular/core';

import type { MapPoint } from './core/map/map-marker';
import type { Opened, ScreenLoaders, ScreenName, Screens } from './core/navigation/screens';
import type { ReviewEntryParams, ShopCloseParams, VisitEntryParams } from './check-in/visit-entry';
import type { DeliverySoFar } from './delivery/delivery-in-progress';
import type { MenuSection } from './home/section-tiles';
import type { RoutePreviewParams, RoutePreviewResult } from './places/route-preview/route-preview';
import type { DeliveredPlace } from './records/delivered-goods';
import type {
  DeliveryInvoice,
  DeliveryOutlet,
  DeliveryOutletSnapshot,
  DeliveryRecord,
} from './records/delivery';
import type { SectionMenuPermissions } from './records/employee-permissions';
import type {
  CollectedInvoicePayment,
  DepotCollection,
  DepotCollectionTask,
} from './records/depot-collection';
import type {
  DeliveryDepot,
  DepotDeliveryInvoice,
  DepotDeliveryRecord,
  DepotInfo,
} from './records/depot-delivery';
import type { DownlineEmployee } from './records/login-record';
import type { OpenInvoice } from './records/open-invoice';
import type { OptionItem } from './outlets/form/option-item';
import type { Customer } from './payments/customer';
import type { UnfinishedCollection } from './payments/depot/collection-in-progress';
import type { UnfinishedSale } from './pos/unfinished-sale';
import type { DepotRouteStop, Outlet, RoutePlanTask } from './records/places';
import type { PosSaleRecord } from './records/pos-sale';
import type { PaymentKind, ReceivedPayment } from './records/received-payment';
import type { FreeItem, Product } from './records/schemes';
import type { CrossSkuChoice } from './schemes/engine/cross-sku-choice';
import type { OutletDiscountRow } from './schemes/engine/outlet-discount-tiers';
import type { OfferItemSwap } from './schemes/offer-item-swap-dialog';
import type { PasswordChangeResult } from './signin/password-change-result';
import type { PhoneVerificationParams } from './signin/phone-verification';
import type { SavedReview } from './records/work-review';
import type { ReviewOutletFilter } from './supervisor/review-map/review-outlet-filter';
import type { SkuCheckParams, SkuCheckResult } from './visit/product-check/sku-check';
import type { PaymentSoFar } from './visit/review/payment-at-sale';
import type { UnfinishedVisit } from './visit/unfinished-visit';
import type { Empty, Keyed, Value } from './records/keyed';
import type { CodedChoice } from './records/lookups';
import type { VideoEntry } from './records/training-video';
import type {
  ConsignmentReturnLine,
  ConsignmentSaleLine,
  ConsumerInfo,
  PhotoRef,
  RandOReasonLine,
  StockCheckLine,
  VisitRecord,
  VisitSaveResult,
  VisitSections,
  VisitTask,
} from './records/visit';
import type {
  ConsignedProduct,
  ConsignedStock,
  ReturnableProduct,
  ReturnReason,
} from './records/visit-lookups';
import type { PendingPurchaseOrder } from './records/pending-purchase-order';
import type { CreditNote } from './records/van-stock';

/**
 * Merges the members below into the `Screens` interface of that module. The path has to name the
 * same module that the imports above take `Screens` and `ScreenName` from; otherwise the entries
 * would not be found under those types.
 */
declare module './core/navigation/screens' {
  /**
   * All screens and dialogs by their class name. Screens open each other by these names, so that none
   * imports another: the parameters are the inputs of the screen's class.
   */
  interface Screens {
    /**
     * The first type argument of `Opened` is the record of parameters, which the check at the end
     * reads as `params`. The second is the result that the screen closes with. An entry without
     * arguments declares neither.
     */
    StartupScreen: Opened;
    SignInScreen: Opened;
    /**
     * An optional parameter is compared with `undefined` taken off. The compiler thus does not
     * tell whether the screen copes when it is left out: such an input needs a default or a type
     * that admits `undefined`.
     */
    MasterDataDownloadScreen: Opened<{ is_refresh?: number }>;
    ReSignInScreen: Opened;
    UserAccountScreen: Opened;
    /**
     * `object` stands for no parameters where a result has to follow. It has no known keys, so no
     * input is asked of the dialog.
     */
    PasswordChangeDialog: Opened<object, PasswordChangeResult>;
    PhoneVerificationScreen: Opened<{ data: PhoneVerificationParams }>;
    IndividualWorkHomeScreen: Opened;
    PosHomeScreen: Opened;
    OutletListScreen: Opened;
    /**
     * Only `id` has to be given. With the other two left out, the screen has to work from the id
     * alone.
     */
    OutletDetailScreen: Opened<{ id: string; task_info?: RoutePlanTask; is_by_checkin?: number }>;
    OutletEditScreen: Opened<{ id: string }>;
    RoutePreviewDialog: Opened<RoutePreviewParams, RoutePreviewResult>;
    /**
     * The result is the point itself and not a record around it, unlike with most dialogs that are
     * declared below.
     */
    LocationPickerScreen: Opened<{ is_update?: number }, MapPoint>;
    /**
     * The keys of both parts count as parameters, so a member added to `VisitEntryParams` needs an
     * input in the visit screen too, or the check at the end fails.
     */
    VisitScreen: Opened<VisitEntryParams & { unfinished?: UnfinishedVisit }>;
    SkuCheckDialog: Opened<SkuCheckParams, SkuCheckResult>;
    /** 2 takes the two figures, 1 leaves the count as it was. */
    ShelfAvailabilityDialog: Opened<
      { data: StockCheckLine | Empty },
      { is_exit: 1 | 2; oss: string; osa: string }
    >;
    /**
     * What comes back is a record with the brand's id alone; the visit task goes in but is not
     * part of the result.
     */
    BrandAuditDialog: Opened<{ id: Value; st: VisitTask }, { id_brand: Value }>;
    PosmMaterialDialog: Opened<
      { id: Value; id_brand: Value },
      { id_brand: Value; id_material: Value }
    >;
    FeedbackRatingDialog: Opened<{ feedback_info: CodedChoice }>;
    RandOReasonPickerDialog: Opened<{ data: ReturnableProduct }>;
    /** The reason's line; one without a quantity removes it. */
    RandOEntryDialog: Opened<
      { data_info: ReturnReason; product_info: ReturnableProduct },
      { data?: RandOReasonLine }
    >;
    /**
     * The profile is there only with `is_save` 1. Testing that member first lets the compiler
     * narrow the union, and reading `consumer_info` without the test does not compile.
     */
    ConsumerProfileDialog: Opened<
      { consumer_info: ConsumerInfo | Empty },
      { is_save: 0 } | { is_save: 1; consumer_info: ConsumerInfo }
    >;
    /**
     * The sole result is `closed: 1`, so it tells that the dialog has ended and carries no choice.
     */
    VisitCompletedDialog: Opened<{ task: VisitRecord }, { closed: 1 }>;
    /** Nothing when it was left without saving. */
    VisitReviewDialog: Opened<
      { id: string; task: VisitRecord; payment?: PaymentSoFar },
      VisitSaveResult | void
    >;
    /**
     * `Pick` takes the two sections from `VisitSections`, so their types, and whether they may be
     * absent, follow the visit record. They come with `isDone` 1 only.
     */
    ConsignmentSettlementDialog: Opened<
      { data: ConsignedStock; id_outlet: string; task_info?: RoutePlanTask },
      | { isDone: 0 }
      | ({ isDone: 1 } & Pick<VisitSections, 'sale_consignment' | 'return_consignment'>)
    >;
    /** The line replaces that of its `type`; one without a quantity removes it. */
    ConsignmentQuantityDialog: Opened<
      {
        /**
         * Tells which of the two kinds of line is meant. The types do not tie it to the optional
         * lines below, so the caller has to pass the one that belongs to it.
         */
        type: 'sale' | 'return';
        /**
         * The product is the same type for a sale and for a return.
         */
        data: ConsignedProduct;
        sale_consignment?: ConsignmentSaleLine;
        return_consignment?: ConsignmentReturnLine;
        id_outlet: string;
        task_info?: RoutePlanTask;
      },
      { is_exit: 1 } | { is_exit: 0; product_checked: ConsignmentSaleLine | ConsignmentReturnLine }
    >;
    /**
     * The dialog's input has to take both kinds of record. The check compares the union as a
     * whole, so an input for visits alone would count as a misfit.
     */
    SalesDocumentDialog: Opened<{ task_info: VisitRecord | PosSaleRecord }>;
    ConsignmentDocumentDialog: Opened<{ task_info: VisitRecord }>;
    /**
     * Receipts of outlets and of depots go through one dialog, which has to tell the two records
     * apart by their members.
     */
    PaymentReceiptDialog: Opened<{ data: ReceivedPayment | DepotCollection }>;
    ShopCloseReportScreen: Opened<ShopCloseParams>;
    WorkReviewFormScreen: Opened<ReviewEntryParams>;
    SavedWorkReviewsScreen: Opened;
    /**
     * The review may be left out, although the screen shows a single one; its input has to allow
     * for that.
     */
    SavedWorkReviewDetailScreen: Opened<{ task?: SavedReview }>;
    SavedNewOutletsScreen: Opened;
    /** A new outlet that waits to be sent: "update" stores what is changed. */
    SavedOutletFormScreen: Opened<{ id: number; type: 'detail' | 'update' }>;
    /** With status 0 nothing was chosen. */
    OptionPickerDialog: Opened<
      { data: Keyed<OptionItem>; title_top: string; title_bottom: string },
      { status: 0 } | { status: 1; data: OptionItem }
    >;
    UpdatedOutletsUploadScreen: Opened;
    RoutePlanScreen: Opened;
    DownlineRoutePlanScreen: Opened<{ data: DownlineEmployee }>;
    /**
     * All four are optional and match inputs without a default, which are undefined until they are
     * set. After a download the screen opens itself with none of them, so the filter does not
     * carry over.
     */
    TradePromotionCatalogScreen: Opened<{
      id_gratis_group?: string;
      id_gratis_chart?: string;
      date_from?: string;
      date_to?: string;
    }>;
    /**
     * This and the next two entries take the same sets and differ in the key of the result.
     * `SchemeChoiceDialog` closes all three, by its `kind`. As the result may be an empty record,
     * a caller has to look for a member such as `id` before it uses the set.
     */
    CrossSkuPriceChoiceDialog: Opened<
      { data: CrossSkuChoice[] },
      { price_select: CrossSkuChoice | object }
    >;
    /**
     * Free goods come back as `offer_select`; the shape is otherwise that of the price dialog.
     */
    CrossSkuOfferChoiceDialog: Opened<
      { data: CrossSkuChoice[] },
      { offer_select: CrossSkuChoice | object }
    >;
    /**
     * Discounts come back as `discount_select`. A caller that reads the key of another kind is
     * stopped by the compiler.
     */
    CrossSkuDiscountChoiceDialog: Opened<
      { data: CrossSkuChoice[] },
      { discount_select: CrossSkuChoice | object }
    >;
    /**
     * `data` is declared as `object`, so the dialog's input must accept an object of unknown
     * shape; an input that demands certain members would be a misfit.
     */
    OfferItemSwapDialog: Opened<{ data: object; data_gt: FreeItem }, OfferItemSwap>;
    /**
     * The same parameters as for `FullPaymentDiscountDialog` in the next entry. No result is
     * declared, so a caller has nothing to wait for but the end of the dialog.
     */
    OutletDiscountSchemeDialog: Opened<{ data: OutletDiscountRow[]; outlet_info: object }>;
    FullPaymentDiscountDialog: Opened<{ data: OutletDiscountRow[]; outlet_info: object }>;
    SavedVisitsScreen: Opened;
    SavedVisitDetailScreen: Opened<{ taskcheckID: Value }>;
    /** It starts with `balance`. The amount is what was typed, or the balance as it was given. */
    PaymentAmountDialog: Opened<
      { balance?: Value; balance_f: string; total_pay?: number },
      { data: 0 } | { data: 1; amount_receiving: Value }
    >;
    /**
     * `DepotUnpaidInvoicesDialog` and `DepotInvoicePaymentDialog` carry the same member, all typed
     * by `PaymentKind`, so a kind added there reaches the three of them.
     */
    CollectPaymentScreen: Opened<{ receive_payment_by: PaymentKind }>;
    /**
     * The key is written `is_seleted`, here and in `DepotUnpaidInvoicesDialog`, and has to be
     * tested in just that form. An invoice comes only with 1.
     */
    OpenInvoicePickerDialog: Opened<
      { outlet_info: Customer },
      { is_seleted: 0 } | { is_seleted: 1; data: OpenInvoice }
    >;
    DepotCollectionRouteScreen: Opened;
    /** The phone number of the depot comes as it is shown. */
    DepotUnpaidInvoicesDialog: Opened<
      {
        depo_info: DepotRouteStop & { depo_phone_f?: string };
        receive_payment_by: PaymentKind;
        unfinished?: UnfinishedCollection;
      },
      { is_seleted: 0 } | { is_seleted: 1; data: DepotCollection }
    >;
    /** Nothing when it was left without a payment. */
    DepotInvoicePaymentDialog: Opened<
      { depo_info: DepotRouteStop; data_inv: OpenInvoice; receive_payment_by: PaymentKind },
      { data?: CollectedInvoicePayment }
    >;
    /**
     * The collection is there only with `received` 1. It has the same type as the result of
     * `DepotUnpaidInvoicesDialog`, so it can be handed on unchanged.
     */
    DepotCollectionPreviewDialog: Opened<
      { task: DepotCollectionTask },
      { received: 0 } | { received: 1; data: DepotCollection }
    >;
    PendingPaymentsUploadScreen: Opened;
    ReceivedPaymentsReportScreen: Opened;
    OutletDeliveryListScreen: Opened;
    /** It is pushed: the visit screen, in which an order is edited, opens over it. */
    OutletDeliveryOrdersDialog: Opened<{ data: DeliveryOutlet }>;
    /** 1 when nothing is left to do in the sheet or the orders beneath. */
    OutletDeliverySummaryDialog: Opened<
      {
        data: DeliveryInvoice;
        outlet: DeliveryOutletSnapshot;
        is_detail: 0 | 1;
        /**
         * Required, but it may be empty: a caller without a stored record has to pass an empty one
         * and cannot leave the member out.
         */
        saved_info: DeliveryRecord | Empty;
        status?: 1 | 2;
        /**
         * May be left out or be empty. Testing for undefined alone does not tell that there is a
         * photo; a member of it has to be looked at.
         */
        objectImageShopSign?: PhotoRef | Empty;
      },
      { saved: 1 | 2 }
    >;
    /** 1 when the delivery was saved. */
    PartialDeliveryDialog: Opened<
      {
        data: DeliveryInvoice;
        outlet_info: DeliveryOutletSnapshot;
        objectImageShopSign?: PhotoRef | Empty;
        unfinished?: DeliverySoFar;
      },
      { saved: 1 | 2 }
    >;
    /**
     * The members of `DeliveredPlace` are themselves the parameters, so each of them needs an
     * input of its own name in the dialog. A member added to that record breaks the check until
     * the dialog takes it.
     */
    DeliveredQuantityDialog: Opened<DeliveredPlace>;
    DepotDeliveryListScreen: Opened;
    DepotDeliveryOrdersDialog: Opened<{ data: DeliveryDepot }>;
    /** 1 when the delivery was saved or given up. */
    DepotDeliverySummaryDialog: Opened<
      {
        /**
         * The depot's invoice has a type of its own, so this dialog cannot be given what
         * `OutletDeliverySummaryDialog` takes.
         */
        data: DepotDeliveryInvoice;
        depo: DepotInfo;
        is_detail: 0 | 1;
        /**
         * As for outlets, an empty record stands for nothing stored.
         */
        saved_info: DepotDeliveryRecord | Empty;
        status?: 1 | 2;
      },
      { saved: 1 | 2 }
    >;
    SavedDeliveriesScreen: Opened;
    PurchaseOrderApprovalScreen: Opened;
    /** Nothing when it was left without a decision. */
    PurchaseOrderDetailDialog: Opened<{ data: PendingPurchaseOrder }, { success: true }>;
    VanStockScreen: Opened;
    PendingCreditNotesDialog: Opened;
    /** Nothing when it was left without a decision; 1 accepted, 2 rejected. */
    CreditNoteDecisionDialog: Opened<{ data: CreditNote }, { is_complete: 1 | 2 }>;
    WorkWithHomeScreen: Opened;
    /**
     * The content of the code is handed over as text; reading it apart is left to the screen that
     * is opened.
     */
    WorkWithRatingScreen: Opened<{ value_qrcode: string }>;
    SavedWorkWithRatingsScreen: Opened;
    /** With a saved sale and its customer, to change that sale. */
    PosTerminalScreen: Opened<{
      outlet_info?: Outlet;
      task_info?: PosSaleRecord;
      unfinished?: UnfinishedSale;
    }>;
    /** 1 when the sale was changed. */
    SaleLineQuantityDialog: Opened<
      { data: Product; outlet_info: Outlet; domestic_trade: Value },
      { data: 0 | 1 }
    >;
    PosProductPickerDialog: Opened<
      { outlet_info: Outlet; domestic_trade: Value },
      { outlet: Empty }
    >;
    /** Without members nobody was chosen. */
    CustomerPickerDialog: Opened<{ id_outlet: string }, { outlet: Outlet | Empty }>;
    SavedPosSalesScreen: Opened;
    PosSalesReportScreen: Opened;
    PendingExpensesUploadScreen: Opened;
    ExpensesReportScreen: Opened;
    WorkReviewHomeScreen: Opened;
    /**
     * Both are required: `is_show` names the section and `dataPermission` carries the permissions,
     * so the caller has to have them at hand before it opens the menu.
     */
    SectionMenuScreen: Opened<{ is_show: MenuSection; dataPermission: SectionMenuPermissions }>;
    SaleRevenueReportScreen: Opened;
    TaskSummaryReportScreen: Opened;
    SalesSummaryScreen: Opened<{ is_pos: number }>;
    /**
     * Only `is_download` must be given. The flags are plain numbers and not a union, so the
     * compiler accepts a value that the screen does not know.
     */
    DownloadFilterScreen: Opened<{
      is_download: number;
      is_dowload_outlet?: number;
      is_download_task?: number;
      is_my_task?: number;
      s_task_for?: number;
    }>;
    OutletRegistrationScreen: Opened;
    ReviewOutletMapScreen: Opened;
    /**
     * There are no parameters, so the filter set before cannot be passed in here. `dataFilter`
     * exists only with `done` 1; with 0 the caller keeps what it had.
     */
    ReviewOutletFilterDialog: Opened<
      object,
      { done: 0 } | { done: 1; dataFilter: ReviewOutletFilter }
    >;
    TrainingVideoPlayerScreen: Opened;
    VideoDownloadScreen: Opened;
    VideoPreviewScreen: Opened<{ data: VideoEntry }>;
    /** 1 when a printer was saved. */
    PrinterSetupScreen: Opened<{ is_modal?: number }, 1 | void>;
  }
}

/** Each screen is a file of its own, fetched when it is first opened or in the background before. */
const loaders = {
  // The path has to stay a literal text, because the bundler makes separate files from the imports
  // that it can read. `then` takes the class out of the loaded module, and its type is what
  // `Loaded` works with below.
  StartupScreen: () => import('./signin/startup-screen').then((m) => m.StartupScreen),
  SignInScreen: () => import('./signin/sign-in-screen').then((m) => m.SignInScreen),
  MasterDataDownloadScreen: () =>
    import('./signin/master-data-download-screen').then((m) => m.MasterDataDownloadScreen),
  ReSignInScreen: () => import('./signin/re-sign-in-screen').then((m) => m.ReSignInScreen),
  UserAccountScreen: () => import('./signin/user-account-screen').then((m) => m.UserAccountScreen),
  // Its parameters are declared as `object`, so this class passes the check whatever inputs it
  // has.
  PasswordChangeDialog: () =>
    import('./signin/password-change-dialog').then((m) => m.PasswordChangeDialog),
  PhoneVerificationScreen: () =>
    import('./signin/phone-verification-screen').then((m) => m.PhoneVerificationScreen),
  IndividualWorkHomeScreen: () =>
    import('./home/individual-work-home-screen').then((m) => m.IndividualWorkHomeScreen),
  PosHomeScreen: () => import('./pos/pos-home-screen').then((m) => m.PosHomeScreen),
  OutletListScreen: () => import('./outlets/outlet-list-screen').then((m) => m.OutletListScreen),
  OutletDetailScreen: () =>
    import('./outlets/outlet-detail-screen').then((m) => m.OutletDetailScreen),
  OutletEditScreen: () =>
    import('./outlets/form/outlet-edit-screen').then((m) => m.OutletEditScreen),
  RoutePreviewDialog: () =>
    import('./places/route-preview/route-preview-dialog').then((m) => m.RoutePreviewDialog),
  LocationPickerScreen: () =>
    import('./places/location-picker-screen').then((m) => m.LocationPickerScreen),
  // The class must have inputs for the members of `VisitEntryParams` and for `unfinished`.
  VisitScreen: () => import('./visit/visit-screen').then((m) => m.VisitScreen),
  SkuCheckDialog: () =>
    import('./visit/product-check/sku-check-dialog').then((m) => m.SkuCheckDialog),
  ShelfAvailabilityDialog: () =>
    import('./visit/product-check/shelf-availability-dialog').then(
      (m) => m.ShelfAvailabilityDialog,
    ),
  BrandAuditDialog: () => import('./visit/posm/brand-audit-dialog').then((m) => m.BrandAuditDialog),
  PosmMaterialDialog: () =>
    import('./visit/posm/posm-material-dialog').then((m) => m.PosmMaterialDialog),
  FeedbackRatingDialog: () =>
    import('./visit/feedback/feedback-rating-dialog').then((m) => m.FeedbackRatingDialog),
  RandOReasonPickerDialog: () =>
    import('./visit/returns/r-and-o-reason-picker-dialog').then((m) => m.RandOReasonPickerDialog),
  RandOEntryDialog: () =>
    import('./visit/returns/r-and-o-entry-dialog').then((m) => m.RandOEntryDialog),
  ConsumerProfileDialog: () =>
    import('./visit/consumer-profile-dialog').then((m) => m.ConsumerProfileDialog),
  VisitCompletedDialog: () =>
    import('./visit/visit-completed-dialog').then((m) => m.VisitCompletedDialog),
  VisitReviewDialog: () =>
    import('./visit/review/visit-review-dialog').then((m) => m.VisitReviewDialog),
  ConsignmentSettlementDialog: () =>
    import('./visit/consignment/consignment-settlement-dialog').then(
      (m) => m.ConsignmentSettlementDialog,
    ),
  ConsignmentQuantityDialog: () =>
    import('./visit/consignment/consignment-quantity-dialog').then(
      (m) => m.ConsignmentQuantityDialog,
    ),
  // The order need not follow that of the interface: an entry is found by its key alone. The key
  // is also the name used for opening, so it must not be changed on one side only.
  SalesDocumentDialog: () =>
    import('./printing/sales-document-dialog').then((m) => m.SalesDocumentDialog),
  ConsignmentDocumentDialog: () =>
    import('./printing/consignment-document-dialog').then((m) => m.ConsignmentDocumentDialog),
  ShopCloseReportScreen: () =>
    import('./visit/shop-close-report-screen').then((m) => m.ShopCloseReportScreen),
  WorkReviewFormScreen: () =>
    import('./supervisor/work-review-form-screen').then((m) => m.WorkReviewFormScreen),
  SavedWorkReviewsScreen: () =>
    import('./supervisor/saved-work-reviews-screen').then((m) => m.SavedWorkReviewsScreen),
  SavedWorkReviewDetailScreen: () =>
    import('./supervisor/saved-work-review-detail-screen').then(
      (m) => m.SavedWorkReviewDetailScreen,
    ),
  SavedNewOutletsScreen: () =>
    import('./outlets/saved/saved-new-outlets-screen').then((m) => m.SavedNewOutletsScreen),
  SavedOutletFormScreen: () =>
    import('./outlets/form/saved-outlet-form-screen').then((m) => m.SavedOutletFormScreen),
  OptionPickerDialog: () =>
    import('./outlets/form/option-picker-dialog').then((m) => m.OptionPickerDialog),
  UpdatedOutletsUploadScreen: () =>
    import('./outlets/saved/updated-outlets-upload-screen').then(
      (m) => m.UpdatedOutletsUploadScreen,
    ),
  RoutePlanScreen: () => import('./routes/route-plan-screen').then((m) => m.RoutePlanScreen),
  DownlineRoutePlanScreen: () =>
    import('./routes/downline-route-plan-screen').then((m) => m.DownlineRoutePlanScreen),
  // An example of an entry that fits: `id_gratis_group` is declared as an optional text, and the
  // class has `input<string>()` under that name, which gives a text or `undefined`. A text fits
  // into that, so no misfit is left.
  TradePromotionCatalogScreen: () =>
    import('./schemes/trade-promotion-catalog-screen').then((m) => m.TradePromotionCatalogScreen),
  // The three choice dialogs have a module and a class each, since a loader leads to one class.
  // Each class needs an input `data` that takes the sets; `kind` is not among the declared
  // parameters, so it cannot be passed on opening.
  CrossSkuPriceChoiceDialog: () =>
    import('./schemes/cross-sku-price-choice-dialog').then((m) => m.CrossSkuPriceChoiceDialog),
  CrossSkuOfferChoiceDialog: () =>
    import('./schemes/cross-sku-offer-choice-dialog').then((m) => m.CrossSkuOfferChoiceDialog),
  CrossSkuDiscountChoiceDialog: () =>
    import('./schemes/cross-sku-discount-choice-dialog').then(
      (m) => m.CrossSkuDiscountChoiceDialog,
    ),
  OfferItemSwapDialog: () =>
    import('./schemes/offer-item-swap-dialog').then((m) => m.OfferItemSwapDialog),
  OutletDiscountSchemeDialog: () =>
    import('./schemes/outlet-discount-scheme-dialog').then((m) => m.OutletDiscountSchemeDialog),
  FullPaymentDiscountDialog: () =>
    import('./schemes/full-payment-discount-dialog').then((m) => m.FullPaymentDiscountDialog),
  SavedVisitsScreen: () =>
    import('./visit/saved/saved-visits-screen').then((m) => m.SavedVisitsScreen),
  SavedVisitDetailScreen: () =>
    import('./visit/saved/saved-visit-detail-screen').then((m) => m.SavedVisitDetailScreen),
  PaymentAmountDialog: () =>
    import('./payments/payment-amount-dialog').then((m) => m.PaymentAmountDialog),
  CollectPaymentScreen: () =>
    import('./payments/collect-payment-screen').then((m) => m.CollectPaymentScreen),
  OpenInvoicePickerDialog: () =>
    import('./payments/open-invoice-picker-dialog').then((m) => m.OpenInvoicePickerDialog),
  DepotCollectionRouteScreen: () =>
    import('./payments/depot/depot-collection-route-screen').then(
      (m) => m.DepotCollectionRouteScreen,
    ),
  DepotUnpaidInvoicesDialog: () =>
    import('./payments/depot/depot-unpaid-invoices-dialog').then(
      (m) => m.DepotUnpaidInvoicesDialog,
    ),
  DepotInvoicePaymentDialog: () =>
    import('./payments/depot/depot-invoice-payment-dialog').then(
      (m) => m.DepotInvoicePaymentDialog,
    ),
  DepotCollectionPreviewDialog: () =>
    import('./payments/depot/depot-collection-preview-dialog').then(
      (m) => m.DepotCollectionPreviewDialog,
    ),
  PendingPaymentsUploadScreen: () =>
    import('./payments/saved/pending-payments-upload-screen').then(
      (m) => m.PendingPaymentsUploadScreen,
    ),
  ReceivedPaymentsReportScreen: () =>
    import('./payments/saved/received-payments-report-screen').then(
      (m) => m.ReceivedPaymentsReportScreen,
    ),
  OutletDeliveryListScreen: () =>
    import('./delivery/outlet-delivery-list-screen').then((m) => m.OutletDeliveryListScreen),
  PartialDeliveryDialog: () =>
    import('./delivery/partial-delivery-dialog').then((m) => m.PartialDeliveryDialog),
  DeliveredQuantityDialog: () =>
    import('./delivery/delivered-quantity-dialog').then((m) => m.DeliveredQuantityDialog),
  DepotDeliveryListScreen: () =>
    import('./delivery/depot-delivery-list-screen').then((m) => m.DepotDeliveryListScreen),
  OutletDeliveryOrdersDialog: () =>
    import('./delivery/outlet-delivery-orders-dialog').then((m) => m.OutletDeliveryOrdersDialog),
  OutletDeliverySummaryDialog: () =>
    import('./delivery/outlet-delivery-summary-dialog').then((m) => m.OutletDeliverySummaryDialog),
  DepotDeliveryOrdersDialog: () =>
    import('./delivery/depot-delivery-orders-dialog').then((m) => m.DepotDeliveryOrdersDialog),
  DepotDeliverySummaryDialog: () =>
    import('./delivery/depot-delivery-summary-dialog').then((m) => m.DepotDeliverySummaryDialog),
  SavedDeliveriesScreen: () =>
    import('./delivery/saved/saved-deliveries-screen').then((m) => m.SavedDeliveriesScreen),
  PurchaseOrderApprovalScreen: () =>
    import('./approvals/purchase-order-approval-screen').then((m) => m.PurchaseOrderApprovalScreen),
  PurchaseOrderDetailDialog: () =>
    import('./approvals/purchase-order-detail-dialog').then((m) => m.PurchaseOrderDetailDialog),
  VanStockScreen: () => import('./approvals/van-stock-screen').then((m) => m.VanStockScreen),
  PendingCreditNotesDialog: () =>
    import('./approvals/pending-credit-notes-dialog').then((m) => m.PendingCreditNotesDialog),
  CreditNoteDecisionDialog: () =>
    import('./approvals/credit-note-decision-dialog').then((m) => m.CreditNoteDecisionDialog),
  WorkWithHomeScreen: () =>
    import('./supervisor/work-with-home-screen').then((m) => m.WorkWithHomeScreen),
  WorkWithRatingScreen: () =>
    import('./supervisor/work-with-rating-screen').then((m) => m.WorkWithRatingScreen),
  SavedWorkWithRatingsScreen: () =>
    import('./supervisor/saved-work-with-ratings-screen').then((m) => m.SavedWorkWithRatingsScreen),
  // The receipt is declared next to the other printed documents but loaded from here; the key
  // joins the two.
  PaymentReceiptDialog: () =>
    import('./printing/payment-receipt-dialog').then((m) => m.PaymentReceiptDialog),
  PosTerminalScreen: () => import('./pos/pos-terminal-screen').then((m) => m.PosTerminalScreen),
  SaleLineQuantityDialog: () =>
    import('./pos/sale-line-quantity-dialog').then((m) => m.SaleLineQuantityDialog),
  PosProductPickerDialog: () =>
    import('./pos/pos-product-picker-dialog').then((m) => m.PosProductPickerDialog),
  CustomerPickerDialog: () =>
    import('./outlets/customer-picker-dialog').then((m) => m.CustomerPickerDialog),
  SavedPosSalesScreen: () =>
    import('./pos/saved/saved-pos-sales-screen').then((m) => m.SavedPosSalesScreen),
  PosSalesReportScreen: () =>
    import('./pos/saved/pos-sales-report-screen').then((m) => m.PosSalesReportScreen),
  PendingExpensesUploadScreen: () =>
    import('./pos/expenses/pending-expenses-upload-screen').then(
      (m) => m.PendingExpensesUploadScreen,
    ),
  ExpensesReportScreen: () =>
    import('./pos/expenses/expenses-report-screen').then((m) => m.ExpensesReportScreen),
  WorkReviewHomeScreen: () =>
    import('./supervisor/work-review-home-screen').then((m) => m.WorkReviewHomeScreen),
  SectionMenuScreen: () => import('./home/section-menu-screen').then((m) => m.SectionMenuScreen),
  SaleRevenueReportScreen: () =>
    import('./home/reports/sale-revenue-report-screen').then((m) => m.SaleRevenueReportScreen),
  TaskSummaryReportScreen: () =>
    import('./home/reports/task-summary-report-screen').then((m) => m.TaskSummaryReportScreen),
  SalesSummaryScreen: () => import('./home/sales-summary-screen').then((m) => m.SalesSummaryScreen),
  DownloadFilterScreen: () =>
    import('./outlets/download-filter-screen').then((m) => m.DownloadFilterScreen),
  OutletRegistrationScreen: () =>
    import('./outlets/form/outlet-registration-screen').then((m) => m.OutletRegistrationScreen),
  ReviewOutletMapScreen: () =>
    import('./supervisor/review-map/review-outlet-map-screen').then((m) => m.ReviewOutletMapScreen),
  ReviewOutletFilterDialog: () =>
    import('./supervisor/review-map/review-outlet-filter-dialog').then(
      (m) => m.ReviewOutletFilterDialog,
    ),
  TrainingVideoPlayerScreen: () =>
    import('./videos/training-video-player-screen').then((m) => m.TrainingVideoPlayerScreen),
  VideoDownloadScreen: () =>
    import('./videos/video-download-screen').then((m) => m.VideoDownloadScreen),
  VideoPreviewScreen: () =>
    import('./videos/video-preview-screen').then((m) => m.VideoPreviewScreen),
  // `is_modal` is the only parameter, and the result may be absent, so a caller must not take 1
  // for granted.
  PrinterSetupScreen: () =>
    import('./printing/printer-setup-screen').then((m) => m.PrinterSetupScreen),
};

/**
 * Taken from the value, so that the class of each screen stays known. If `loaders` were annotated
 * with `ScreenLoaders`, that wider type would stand here in place of the classes, and there would
 * be no inputs to compare.
 */
type Loaders = typeof loaders;
/**
 * Goes from the name to an instance: the loader's type, the promise it returns, the class in that
 * promise, and what `new` makes of it. A declared name without a loader already fails here, as it
 * is no key of `Loaders`.
 */
type Loaded<Name extends ScreenName> = InstanceType<Awaited<ReturnType<Loaders[Name]>>>;

/** The parameters that a screen has no input for, or that its input does not take. */
type Misfits<Screen, Params> = {
  /**
   * Maps each parameter to `never` when an input takes it and to its own name when not; the index
   * at the end joins what is left into a union. `-?` is needed because an optional member would
   * add `undefined` to that union and count as a misfit. An input is a signal and thus a function
   * without arguments, whose return type is what it takes. Protected and private members are no
   * keys of the class, so an input must be public to be found.
   */
  [Name in keyof Params]-?: Name extends keyof Screen
    ? Screen[Name] extends () => infer Taken
      ? Exclude<Params[Name], undefined> extends Taken
        ? never
        : Name
      : Name
    : Name;
}[keyof Params];

/**
 * One entry for each declared name. A class that fits gets the plain loader type; another gets an
 * object type that no loader can satisfy, written so that the compiler's message names the
 * parameters at fault.
 */
type Fitting = {
  /**
   * The brackets compare the misfits as a whole: only an empty union, `never`, passes. If `data`
   * had no input, the type would be a record with 'data' as its value, and the function in
   * `loaders` could not be assigned to it.
   */
  [Name in ScreenName]: [Misfits<Loaded<Name>, Screens[Name]['params']>] extends [never]
    ? () => Promise<Type<unknown>>
    : { 'needs a fitting input for': Misfits<Loaded<Name>, Screens[Name]['params']> };
};

/** A screen whose inputs do not take its parameters does not compile here. */
const fitting: Fitting = loaders;
/**
 * Hands out the loaders under the navigation's own type, without the single classes. Going through
 * `fitting` keeps the check in the path: exporting `loaders` directly would compile even when an
 * input does not match.
 */
export const screens: ScreenLoaders = fitting;
