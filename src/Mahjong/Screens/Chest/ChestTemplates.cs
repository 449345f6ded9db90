/*
 * Builds the chest popup as two layers in one container: the offer with its card and buttons, and
 * the opening with chest, light, particles and contents. BonusRewardPanel shows the one or the
 * other, depending on whether the offer is instant, and changes to the opening once a claim is
 * rewarded. Both layers have a row of power-ups of their own, since their items differ in look and
 * only those of the opening move. The event for a chest offer is what opens the panel.
 */
using System.Numerics;
using Engine;
using Kit;
using Ostrel;

namespace Mahjong;

/// <summary>How the offer of a chest and its opening are built.</summary>
public static class ChestTemplates
{
    /// <summary>Size of a power-up that leaves the chest, and the room between two of them.</summary>
    private const float ItemSize = 208;
    /// <summary>
    /// Three items take 3 × 208 + 2 × 70 = 764 of the row's 1000 in AddOpening; four would need
    /// 1042.
    /// </summary>
    private const float ItemGap = 70;

    /// <summary>Where the contents rise from; nothing of them shows there.</summary>
    private const float StartY = -100;
    /// <summary>
    /// The contents climb 460 in all, from -100 to here.
    /// </summary>
    private const float FinalY = 360;

    public static BonusRewardPanel Build(MahjongEventsManager events)
    {
        var panel = PanelTemplate.BuildDarkPopup<BonusRewardPanel>("Chest", ScreenLayer.Chest, chest =>
        {
            chest.adIcon = Kit.Build.Icon("video");
            var container = chest.container.Rect!;
            var offer = UiRect.Create("Offer", container.Object).Stretch();
            chest.staticSceneObjects = offer.Object;
            offer.Object.Add<TapGuard>();
            AddOffer(chest, offer);
            chest.mrecPlaceholder = offer.Add("Advertisement", Anchor.Bottom, 0, 370, 600, 500);
            var opening = UiRect.Create("Opening", container.Object).Stretch();
            chest.animatedSceneObjects = opening.Object;
            // BonusRewardPanel looks for the view on its own object, hence the container's parent.
            // On the opening itself it would not be found, and would be switched off while the
            // offer shows.
            container.Object.Parent!.Add<ChestAnimationView>(view => AddOpening(view, opening));
        });
        events.openBonusChestOfferEvent.Listen(panel.EnablePanel);
        return panel;
    }

    private static void AddOffer(BonusRewardPanel chest, UiRect offer)
    {
        var card = offer.AddPanel("ma_reward_chest_title", Anchor.Center, 0, 205, 960, 850, "ribbon-plum");
        chest.panelBackground = card;
        // The title is the card's last child only until something else is added, so it has to be
        // fetched first.
        chest.titleText = card.Object.Children[^1].Get<ALocalizedTextBase>()!;
        // Moved to the front of the children, so that it is drawn behind the title and the chest.
        card.AddPart("glow", Anchor.Center, 0, 165, 560, 560).Object.SiblingIndex = 0;
        chest.closeButton = card.AddCloseButton(Anchor.TopRight, -14, -4);
        chest.chestImage = card.AddPart("chest-1", Anchor.Center, 0, 165, 320, 288);
        var row = card.Add("Contents", Anchor.Center, 0, -87, 800, 132);
        row.LineUp(gap: 24);
        chest.contents = OfferContents.Build(powerUp =>
        {
            var plate = row.AddPart("well", Anchor.Center, 0, 0, 216, 132).Rect;
            plate.AddDisc(powerUp, -50, 4, 88);
            var number = plate.AddLabel("", Style.Number with { Size = 54 }, Anchor.Center, 48, -1, 100, 70);
            return new OfferItem(powerUp, plate.Object, number);
        });
        chest.claimButton = card.AddButton("primary", "ma_reward_chest_claim", "video", Anchor.Center, 0, -275, 720);
    }

    /// <summary>
    /// Builds from back to front: rays, glow, chest, then particles and contents. The names from
    /// ChestAnimations tie the parts to their tracks.
    /// </summary>
    private static void AddOpening(ChestAnimationView view, UiRect opening)
    {
        view.canvasGroup = opening.Object.Add<CanvasGroup>();
        var armature = UiRect.Create("Armature", opening.Object).Stretch();
        armature.AddPart("rays", Anchor.Center, 0, -40, 1700, 1700, name: ChestAnimations.Ray1).SetAlpha(0.6f);
        armature.AddPart("rays", Anchor.Center, 0, -40, 1300, 1300, name: ChestAnimations.Ray2).SetAlpha(0.5f);
        armature.AddPart("glow", Anchor.Center, 0, 30, 1000, 1000, name: ChestAnimations.Light);
        // Holds both pictures, so that the fall and the squash, which are tracks of this part,
        // move them as one. The pictures of the first tier are replaced by those of the animation
        // that plays.
        var chest = armature.Add(ChestAnimations.Chest, Anchor.Center, 0, -190, 600, 540);
        chest.AddPart("chest-1-open", Anchor.Center, 0, 0, chest.Width, chest.Height, name: ChestAnimations.Opened);
        chest.AddPart("chest-1", Anchor.Center, 0, 0, chest.Width, chest.Height, name: ChestAnimations.Closed);
        var fountain = Celebration.Burst(Celebration.Golden) with { Direction = (20, 160) };
        view.particles = opening.AddParticles(fountain, Anchor.Center, 0, -60, 300);
        // The player sits on the armature, which the view keeps switched off until its sequence
        // starts; rays and glow are hidden with the chest.
        view.chestArmature = armature.Object.Add<PartPlayer>(player => player.Animations = ChestAnimations.Build());

        view.startParentPosition = opening.Add("Start", Anchor.Center, 0, StartY, 0, 0);
        // ResetView copies this scale to the row. At zero the contents stay unseen, although their
        // waiting fade already raises their alpha; they grow to the scale of the end marker as
        // they rise.
        view.startParentPosition.Object.LocalScale = Vector3.Zero;
        view.finalParentPosition = opening.Add("End", Anchor.Center, 0, FinalY, 0, 0);
        var row = opening.Add("Contents", Anchor.Center, 0, StartY, 1000, ItemSize);
        view.parentRectTransform = row;
        view.parentCanvasGroup = row.Object.Add<CanvasGroup>();
        view.parentLayoutGroup = row.LineUp(ItemGap);
        view.contents = OfferContents.Build(powerUp =>
        {
            var holder = row.Add(powerUp.Key(), Anchor.Center, 0, 0, ItemSize, ItemSize);
            holder.AddDisc(powerUp, 0, 0, ItemSize);
            var style = Style.Number with { Size = 84, Color = Look.Color("ivory"), Outline = Color.Parse("#3a1d12") };
            // The disc reaches down to -104 and the label begins at -174 + 55 = -119, so the
            // number stands just below it.
            return new OfferItem(powerUp, holder.Object, holder.AddLabel("", style, Anchor.Center, 0, -174, 240, 110));
        });
    }
}
