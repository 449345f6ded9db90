/*
 * Describes each module to OstrelInitializer, which builds this table once its app settings are
 * known. Building it starts no module: the start steps are lambdas that the driver runs later, one
 * by one, while the CreateInstance delegates run before them. Steps take what they need from the
 * static instances of modules further up, so an entry must stay below those it uses. A
 * StatusProvider names the object whose live status counts in place of the driver's own record.
 */
using Engine;

namespace Ostrel;

/// <summary>The library's modules in the order in which they start.</summary>
internal static class ModuleTable
{
    public static IReadOnlyList<ModuleInfo> Create(AppDeclination app, OstrelConfig? config)
    {
        // The steps share this one object, captured when the table is built.
        var remoteConfig = RemoteConfig.Instance;
        var mediator = MediatorLocator.Resolve<ICoreEvent>()!;
        // Subscriptions are purchases: without these nobody could ever say which the player has.
        var hasVip = app is { VipEnabled: true, IAPEnabled: true };
        return
        [
            new("ANRWatchCat", () => AnrWatchCatController.Instance.Initialize(remoteConfig)),
            new("InAppUpdates", () => InAppUpdateController.CreateInstance().Initialize(remoteConfig)),
            new("OnlineTime", OnlineTime.Create),
            new("NativeSharing", () =>
                ServiceLocator<INativeSharing>.SetInstance(NativeSharingFactory.CreateImplementation())),
            new("Native logger", () =>
                ServiceLocator<INativeLogger>.SetInstance(NativeLoggerFactory.CreateImplementation())),
            new("FileCache", () => FileCache.Instance!.Initialize(new TimeProvider(OnlineTime.Instance)))
            {
                // Made ahead of the start steps, so that this step and that of WebResources find
                // an instance.
                CreateInstance = FileCache.CreateInstance,
            },
            new("WebResources", () => WebResources.Instance!.Initialize(FileCache.Instance!))
            {
                CreateInstance = WebResources.CreateInstance,
            },
            new("NativeMarket", () =>
            {
                if (!app.IAPEnabled)
                {
                    // The driver catches this and records Disabled instead of Error, so a further
                    // pass skips the module.
                    throw new DisableModuleException();
                }
                MarketManager.CreateInstance(EventManager.Instance);
            })
            {
                // The status belongs to the market, not to its manager. With purchases off there
                // may be no manager; the provider then gives null and the driver's own record,
                // Disabled, is used.
                StatusProvider = () => MarketManager.Instance?.Market,
            },
            new("FacebookManager", () => FacebookManager.CreateInstance().Initialize()),
            new("DefaultFrameworks", () =>
                DefaultFrameworks.CreateInstance().Initialize(FacebookManager.Instance!))
            {
                StatusProvider = () => DefaultFrameworks.Instance,
            },
            new("Analytics", () => Analytics.Initialize(remoteConfig, FacebookManager.Instance!))
            {
                StatusProvider = () => Analytics.ModuleSatatusProvider,
            },
            new("LocalNotifications", () => LocalNotifications.Instance.Initialize(
                app.IsGameHandlingNotificationsManually, app.NotificationTitle.LocalizationId,
                app.NotificationDefinitions)),
            new("DataCloud", () => DataCloud.CreateInstance().Initialize())
            {
                StatusProvider = () => DataCloud.Instance,
                ModuleMessageProvider = () => DataCloud.NativeCloudEnabled ? "" : "NativeCloud Disabled",
            },
            new("Inventory", () =>
            {
                var inventory = Inventory.CreateInstance();
                // DataCloud has to have had its step by now, as that is what creates its instance.
                // The migration below works on the initialized inventory, and an exception from it
                // counts as a failed start too.
                inventory.Initialize(DataCloud.Instance!, new TimeProvider(OnlineTime.Instance), remoteConfig);
                new InventoryLegacyStorage(inventory).MigrateRemoveAds(app.Ads.RemoveAdsProductId);
            })
            {
                StatusProvider = () => Inventory.Instance,
            },
            new("AppRating", () => AppRatingModule.Instance!.Initialize(
                app.IsGameHandlingAppRatingManually, Inventory.Instance!, remoteConfig, app.AppRatingPopup))
            {
                CreateInstance = () =>
                {
                    var rating = AppRatingModule.CreateInstance();
                    // Registered at creation, so that start steps can already look it up, even
                    // before the rating module has been initialized.
                    ServiceLocator<IAppRating>.SetInstance(rating);
                    return rating;
                },
            },
            new("Store", () =>
            {
                var store = StoreModule.CreateInstance();
                store.Initialize(Inventory.Instance!, remoteConfig, app.IAPEnabled);
                // Registered last: if Initialize throws, the locator does not get this store.
                ServiceLocator<IStore>.SetInstance(store);
            })
            {
                // Takes effect only if the app enables asynchronous initialization. Late modules
                // then start after the others, in their order here: CustomEventLib stands below
                // Store yet starts before it. A module without this flag must therefore not rely
                // on one that has it.
                CanStartLate = true,
            },
            new("VIP Status", () =>
            {
                // Without VIP the step does nothing and the module still ends as Ready, unlike
                // NativeMarket, which reports Disabled.
                if (hasVip)
                {
                    VipStatus.Instance.Initialize(
                        remoteConfig, MarketManager.Instance?.Market, Inventory.Instance, OnlineTime.Instance);
                }
            })
            {
                CanStartLate = true,
            },
            new("Sharing", () =>
            {
                if (app.SharingEnabled)
                {
                    ShareManager.Instance.Initialize(remoteConfig);
                }
            })
            {
                CanStartLate = true,
            },
            new("CrossPromo", () =>
            {
                // The step may run twice; removing the handler first keeps a fetch from building
                // the promotion twice.
                remoteConfig.OnConfigFetched -= BuildCrossPromo;
                remoteConfig.OnConfigFetched += BuildCrossPromo;
                // Builds at once as well, so that there is a promotion before the next fetch.
                BuildCrossPromo();
            })
            {
                CreateInstance = CrossPromo.CreateInstance,
                CanStartLate = true,
            },
            new("CustomEventLib", () => CustomEventLib.Instance!.Initialize(
                remoteConfig, new CustomEventsDataProvider(), DefaultFrameworks.Instance!, EventManager.Instance))
            {
                CreateInstance = CustomEventLib.CreateInstance,
            },
            new("Ads", () => Ads.Instance.Initialize(
                app, remoteConfig, hasVip ? VipStatus.UnsafeInstance : null, Inventory.Instance,
                CustomEventLib.Instance!, AttManager.Instance, config, mediator, Game.Current.App.Version))
            {
                CanStartLate = true,
            },
            new("AiLogger", () => { })
            {
                // Creating the instance is all that happens here; the empty step lets the driver
                // record a status as for other modules.
                CreateInstance = AiLogger.CreateInstance,
            },
        ];

        // Runs at the start step and again after each fetch, with new providers each time. The
        // config may be null and is passed on as it is.
        void BuildCrossPromo() => new CrossPromo.Builder()
            .SetResourceProvider(new LocalAssetResourceProvider(config))
            .SetSortingProvider(new RemoteConfigSortingProvider(remoteConfig))
            .Initialize();
    }
}
