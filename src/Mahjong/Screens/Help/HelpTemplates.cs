/*
 * Builds the support desk's screens in code and wires them to the Zendesk components. HandOver
 * gives Build to ZenDeskManager as its template; Build then makes the canvas, the help centre with
 * its list and article screens, and the form. AddScreen makes the three frames alike, all closed,
 * and the components reach each other through the shared ZendeskUI. Sections and articles arrive
 * later, through callbacks that end in AddSection and ShowArticle, while the form gets delegates
 * that show errors, attachments and feedback.
 */
using System.Globalization;
using System.Numerics;
using Engine;
using Kit;
using Ostrel;
using Phone;

namespace Mahjong;

/// <summary>How the screens of the support desk are built: the list of help pages, an article and the form.</summary>
public static class HelpTemplates
{
    private static ColumnLook PageLook => ColumnLook.Page with
    {
        Heading = Style.OnBackdrop with { Size = 54, Alignment = TextAlignment.Left },
    };

    private static ColumnLook ListLook => ColumnLook.Card with
    {
        Text = Style.Caption,
        TextPadding = new Margins(0, 39, 0, 15),
        Title = Style.Body with { Size = 44, Alignment = TextAlignment.Left },
        RowHeight = 108,
    };

    /// <summary>
    /// Starts from an empty look, not from Card or Page, so what is not set here keeps ColumnLook's
    /// own defaults.
    /// </summary>
    private static ColumnLook ArticleLook => new()
    {
        Padding = new Margins(56, 72, 56, 60),
        Spacing = 30,
        Heading = Style.Number with { Size = 62, Alignment = TextAlignment.Left, Wraps = true },
        HeadingPadding = new Margins(0, 0, 0, 10),
        Text = Style.Body with { LineSpacing = 1.45f, Alignment = TextAlignment.Left, ShrinkTo = 1 },
        TextPadding = new Margins(0, 16, 0, 16),
    };

    private static ColumnLook FormLook => ColumnLook.Form with
    {
        Text = Style.Body with { Alignment = TextAlignment.Left, ShrinkTo = 1 },
        Heading = Style.Caption,
        HeadingPadding = new Margins(8, 20, 8, 0),
    };

    /// <summary>Start hook.</summary>
    public static void HandOver() => ZenDeskManager.Instance.Template = Build;

    private static ZendeskUIVariant Build() =>
        ScreenLayer.Help.AddCanvas("Zendesk").Object.Add<ZendeskUIVariant>(ui =>
        {
            // The help centre can come first although its button opens the form: the button looks
            // up ui.support only when pressed, and by then the next line has set it.
            ui.helpCenter = BuildHelpCenter(ui);
            ui.support = BuildForm(ui);
        });

    private static ZendeskHelpCenterUIVariant BuildHelpCenter(ZendeskUI ui)
    {
        var list = AddScreen(ui, "Help", "ma_support_title");
        var article = AddScreen(ui, "Article", "ma_support_title");
        var card = article.Page.AddPlate("panel-plain", ArticleLook);
        foreach (var screen in new[] { list, article })
        {
            screen.AddMainButton("ma_support_write", "contact", () => ui.support.SubmitNewRequest());
        }
        // The card that the last section went into. It outlives the single call, because a section
        // without a category title has to join the card of the one before.
        Column? category = null;
        return list.Group.Object.Add<ZendeskHelpCenterUIVariant>(help =>
        {
            help.ui = ui;
            help.list = list.Page;
            help.loading = list.Area.AddSpinner(Anchor.Center, 0, 0).Object;
            help.failure = list.Area.AddText(
                "ma_support_error_offline", Style.OnBackdrop with { Size = 46, Wraps = true }, Anchor.Center, 0, 0, 880,
                200).Object;
            help.sectionPrefab = (title, section) => category = AddSection(help, category, title, section);
            help.articlePrefab = shown => ShowArticle(card, shown);
            help.articleScreen = article.Group;
        });
    }

    /// <summary>Adds a section to the card of its category, and returns that card.</summary>
    private static Column AddSection(ZendeskHelpCenterUI help, Column? card, string? categoryTitle, HelpSection section)
    {
        // A title, or the lack of a card, starts a new card; null continues the current one below
        // a separator. Sections titled "A", null and "B" make two cards, the first with two
        // sections. So sections must come grouped by category, with the title on the first.
        if (card is null || categoryTitle is not null)
        {
            help.list.AddHeading(Wording.Of(categoryTitle ?? ""));
            card = help.list.AddPlate("panel-plain", ListLook);
        }
        else
        {
            card.AddSeparator();
        }
        card.AddText(Wording.Of(section.name));
        foreach (var article in section.articles)
        {
            var row = card.AddRow(Wording.Of(article.title));
            row.AddButton().AddListenerWithButtonSound(() => help.OpenArticle(article));
            row.AddArrow();
            // The pattern both tests and names the count: at zero or below, the row gets neither
            // number nor thumb.
            if (SupportService.Instance.CountVotes(article) is > 0 and var votes)
            {
                AddVotes(row, votes);
            }
        }
        return card;
    }

    private static void AddVotes(Row row, int votes)
    {
        var color = Look.Color("ink2");
        var number = row.AddValue(60);
        number.Style = Style.Caption with { Size = 34, Color = color };
        number.Text = votes.ToString(CultureInfo.InvariantCulture);
        var thumb = row.AddPicture(36);
        (thumb.Sprite, thumb.Color) = (Kit.Build.Icon("thumb-up"), color);
    }

    private static void ShowArticle(Column card, HelpArticle article)
    {
        card.Clear();
        card.AddHeading(Wording.Of(article.title));
        // An empty line in the localized body parts two paragraphs, each a text of its own; a body
        // without one becomes a single text.
        foreach (var paragraph in LocalizationController.Get(article.body).Split("\n\n"))
        {
            card.AddText(paragraph);
        }
        card.AddSeparator();
        var votes = card.AddRoom(112);
        // The thumb up alone carries a number; the zero for the thumb down leaves its text empty.
        AddVote("thumb-up", 1, 130, 260, SupportService.Instance.CountVotes(article));
        AddVote("thumb-down", -1, 376, 160, 0);

        void AddVote(string icon, int vote, float x, float width, int count)
        {
            var isChosen = SupportService.Instance.GetVote(article) == vote;
            var text = count > 0 ? count.ToString(CultureInfo.InvariantCulture) : "";
            var button = votes.AddButton(
                isChosen ? "jade" : "quiet", null, icon, Anchor.Left, x, 0, width, 112, text);
            button.AddListenerWithButtonSound(() =>
            {
                // Pressing the chosen thumb sends 0 in place of its vote, the other thumb sends
                // its own: after a vote of 1, up sends 0 and down sends -1. isChosen was read when
                // the buttons were built, so the card is drawn again to renew it along with the
                // count.
                SupportService.Instance.Vote(article, isChosen ? 0 : vote);
                ShowArticle(card, article);
            });
        }
    }

    private static ZendeskSupportUIVariant BuildForm(ZendeskUI ui)
    {
        const float messageHeight = 360;
        var screen = AddScreen(ui, "Form", "ma_support_write");
        var card = screen.Page.AddPlate("panel-plain", FormLook);
        return screen.Group.Object.Add<ZendeskSupportUIVariant>(form =>
        {
            form.ui = ui;
            card.AddHeading(Wording.Of("ma_support_category"));
            form.categoryDropdown = card.AddDropDown([]);
            form.showMessageError = AddName("ma_support_message", "ma_support_error_message");
            form.message = card.AddTextArea("", messageHeight);
            card.AddHeading(Wording.Of("ma_support_name"));
            form.userName = card.AddTextField("");
            form.showEmailError = AddName("ma_support_email", "ma_support_error_email");
            form.email = card.AddTextField("");
            var attachments = card.AddLine();
            card.AddButton(Wording.Of("ma_support_attach"), icon: "plus").AddListenerWithButtonSound(form.Attach);
            form.showAttachments = pictures => ShowAttachments(form, attachments.Object, pictures);
            form.send = screen.AddMainButton("ma_support_send", null, form.Send);
            LetTabReach(form.send);
            form.showFeedback = Tell;
        });

        // Puts two headings above a field, its name and its error, and returns a switch between
        // them: true hides the name and shows the error, false does the reverse. It switches the
        // parents of the labels, so that whatever holds a label goes with it.
        Action<bool> AddName(string key, string errorKey)
        {
            var name = card.AddHeading(Wording.Of(key)).Object.Parent!;
            var error = card.AddHeading(Wording.Of(errorKey));
            error.Style = error.Style with { Color = Look.Color("persimmonDark") };
            return isWrong =>
            {
                name.SetActive(!isWrong);
                error.Object.Parent!.SetActive(isWrong);
            };
        }
    }

    /// <summary>The button has a ring while the keyboard would press it.</summary>
    private static void LetTabReach(Button button)
    {
        const float ringWidth = 14;
        const float edge = 12; // The lower one, on which the button stands.
        var place = button.Object.Rect!;
        // The ring reaches 14 beyond the button on each side and also round the lower edge. A
        // button 720 wide gets a ring of 748; the height grows by 40, and moving the centre down
        // by 6 leaves 14 above and 26 below.
        var (x, y) = (place.AnchoredPosition.X, place.AnchoredPosition.Y - edge / 2);
        var size = place.Size + new Vector2(2 * ringWidth, 2 * ringWidth + edge);
        var ring = button.Object.Parent!.Rect!.AddPart("text-field-focus", place.AnchorMin, x, y, size.X, size.Y).Object;
        // Takes the button's place among its siblings and so comes before it, which draws the ring
        // behind the button.
        ring.SiblingIndex = button.Object.SiblingIndex;
        ring.SetActive(false);
        button.TakesTab = true;
        button.FocusChanged += ring.SetActive;
    }

    /// <summary>A tap takes a picture away again.</summary>
    private static void ShowAttachments(ZendeskSupportUI form, SceneObject line, IReadOnlyList<string> pictures)
    {
        const float size = 112;
        // Loops over a copy, since destroying a child may change the list of children.
        foreach (var shown in line.Children.ToArray())
        {
            shown.Destroy();
        }
        // Without pictures the line is switched off altogether. Otherwise it is rebuilt from the
        // full list, so callers pass all the pictures, not just the new one.
        line.SetActive(pictures.Count > 0);
        foreach (var path in pictures)
        {
            var picture = line.Rect!.AddPicture(path, Anchor.Center, 0, 0, size);
            picture.CatchesHits = true;
            picture.Object.Add<Button>().AddListenerWithButtonSound(() => form.Detach(path));
        }
    }

    /// <summary>Tells the player what has become of his message.</summary>
    internal static void Tell(string key)
    {
        // The form calls this through showFeedback with a localization key, not with finished
        // text. The events manager must exist by then.
        var events = MahjongEventsManager.Get!;
        events.ShowGenericMessagePopup(
            new GenericModal(
                "ma_support_title", key, sprite: Kit.Build.Icon("contact"), titleLocalizationKey: "ma_support_title",
                infoLocalizationKey: key, confirmTextLocalizationKey: "ma_generic_modal_ok_button"),
            events);
    }

    /// <summary>A screen that is closed, with what lies between its bars.</summary>
    private sealed record Frame(CanvasGroup Group, UiRect Area, Column Page, UiRect BottomBar)
    {
        public Button AddMainButton(string key, string? icon, Action clicked)
        {
            var button = BottomBar.AddButton("primary", key, icon, Anchor.Bottom, 0, 106, 720);
            button.AddListenerWithButtonSound(clicked);
            return button;
        }
    }

    private static Frame AddScreen(ZendeskUI ui, string name, string titleKey)
    {
        const float topBar = 190;
        const float bottomBar = 230;
        var screen = UiRect.Create(name, ui.Object).Stretch().Object;
        // Switched off before its parts are added, so that the screen does not show while half
        // built.
        screen.SetActive(false);
        // Each covers the one before.
        screen.Add<Canvas>();
        screen.Add<ThemeScenery>();
        var safe = UiRect.Create("Safe area", screen).Stretch();
        SafeAreaAdjuster.Fit(safe);
        // What is left between the bars: of a safe area 1920 high, 190 go to the top and 230 to
        // the bottom, leaving 1500 for the page.
        var area = UiRect.Create("Area", safe.Object).Stretch(top: topBar, bottom: bottomBar);
        var page = area.AddColumn(PageLook);
        safe.AddTopBar(titleKey, topBar).AddBackButton().AddListenerWithMenuNavigationSound(ui.GoBack);
        return new Frame(screen.Add<CanvasGroup>(), area, page, safe.AddBottomBar(bottomBar));
    }
}
