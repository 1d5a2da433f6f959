using Tumbrix.Core;

namespace Tumbrix.UI;

/// <summary>Makes the node in hand a whole screen of a feature. A look is the name of a file under content/looks.</summary>
public static class KitScreens
{
    /// <summary>Without a screen it is a page of the main menu: no close button, and room for the bar.</summary>
    public static Builder FeaturePage(
        this Builder b,
        out FeaturePage page,
        UIScreenBase? screen,
        string look,
        string titleKey,
        Action<Builder> body,
        float headHeight = 704,
        string[]? tabs = null,
        Action<Builder>? head = null
    )
    {
        if (screen is not null)
            b.Group(out _).With<SimpleFadeTransition>(t => screen.Transition = t);
        return b.With(out page, x =>
        {
            Describe(x, screen, look, titleKey, headHeight, body, head);
            x.TabKeys = tabs ?? [];
        });
    }

    /// <summary>A list in it needs a height of its own, because the popup is as high as its contents.</summary>
    public static Builder EventPopup(
        this Builder b,
        out EventPopup popup,
        UIScreenBase? screen,
        string look,
        string titleKey,
        Action<Builder> body,
        float headHeight = 540,
        Action<Builder>? head = null
    )
    {
        b.Size(UI.EventPopup.Width, 0);
        if (screen is not null)
            b.Group(out _).With<PopupTransition>(t => screen.Transition = t);
        return b.With(out popup, x => Describe(x, screen, look, titleKey, headHeight, body, head));
    }

    /// <summary>A short message or question under a picture. It has no close button, until its owner shows it.</summary>
    public static Builder Notice(
        this Builder b,
        out EventPopup popup,
        UIScreenBase? screen,
        string look,
        string titleKey,
        string picture,
        Action<Builder> body
    )
    {
        const float PictureHeight = 300,
            Air = 40,
            TitleRoom = 140;
        float above = titleKey.Length > 0 ? TitleRoom : Air;
        b.EventPopup(out popup, screen, look, titleKey, body, above + PictureHeight + Air);
        popup.Hero.Sprite = Content.Sprite(picture);
        popup.Hero.Active = true;
        popup.Hero.Rect.Fill(new Edges(0, Air, 0, above));
        popup.CloseButton.Active = false;
        return b;
    }

    /// <summary>"How it works", in up to four steps, with a button that closes it.</summary>
    public static Builder InfoPage(this Builder b, UIScreenBase? screen, string look, params InfoStep[] steps) =>
        b.InfoPage(out _, screen, look, "Kit_HowItWorks", steps);

    public static Builder InfoPage(
        this Builder b,
        out EventPopup popup,
        UIScreenBase? screen,
        string look,
        string titleKey,
        params InfoStep[] steps
    ) => b.EventPopup(out popup, screen, look, titleKey, headHeight: UI.EventPopup.LowBanner, body: c =>
        {
            for (int i = 0; i < steps.Length; i++)
                Step(c, steps[i], i, look, height: steps.Length > 3 ? 250 : 300, isLast: i == steps.Length - 1);
            c.Button(out var gotIt, caption: Localization.GetTranslation("Kit_GotIt"), size: new(400, 124));
            gotIt.OnClick(() => screen?.UI_Close());
        });

    /// <summary>Pictures stand left and right in turn, and an arrow leads to the next.</summary>
    private static void Step(Builder b, InfoStep step, int index, string look, float height, bool isLast)
    {
        bool isRight = index % 2 == 1;
        b.Row(out var row, r => r.Child("Picture", Picture).Column(Words, gap: 14, align: Align.Left), gap: 44, reverse: isRight);
        row.Rect.Strip(Align.Top, height);
        b.Child("Way", c =>
        {
            c.Size(84, isLast ? 0 : 20);
            if (!isLast)
                c.Turn(new Vector3(0, 0, isRight ? 145 : 215)).Image("icons/up", size: new(84, 84));
        });

        void Picture(Builder c)
        {
            bool isPair = step.SmallPicture.Length > 0;
            c.Size(380, height)
                .Child("Frame", f => f.Fill(-6).Panel("frame", p => p.Radius = 38))
                .With<RaysGround>(x =>
                {
                    x.Look = look;
                    x.Radius = 32;
                })
                .Image(step.Picture, size: new(isPair ? 260 : 350, height - 44), at: new(isPair ? -44 : 0, 4));
            if (isPair)
                c.Image(step.SmallPicture, size: new(156, 156), at: new(-10, 14), pin: Align.BottomRight);
        }

        void Words(Builder c)
        {
            c.Flex()
                .Row(r => r.Milestone(out _, index + 1, reached: true, height: 64).Label(out _, "paper-title", step.TitleKey, Align.Left), gap: 22)
                .Label(out _, "note", step.TextKey, Align.Left);
        }
    }

    private static void Describe(
        FeatureFrame frame,
        UIScreenBase? screen,
        string look,
        string titleKey,
        float headHeight,
        Action<Builder> body,
        Action<Builder>? head
    )
    {
        frame.Screen = screen;
        frame.Look = look;
        frame.TitleKey = titleKey;
        frame.HeadHeight = headHeight;
        frame.BodyContents = body;
        frame.HeadContents = head;
    }
}
