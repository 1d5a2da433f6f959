using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Meta;

/// <summary>Words over the scene, which stays in full view: a headline above, and below a few lines on paper with the way on.</summary>
public abstract class CityAnnouncement<TProps> : UIScreen<TProps>
    where TProps : class, IScreenProperties
{
    private Text m_Title = null!,
        m_Info = null!;
    private Node m_Paper = null!;
    private Button m_Ok = null!;

    protected Button OkButton => m_Ok;

    protected abstract void OnConfirmed();

    /// <summary>Builds what stands between the lines and the button.</summary>
    protected virtual void BuildMore(Builder b) { }

    protected override void Build(Builder b) =>
        b.Fill()
            .Group(out _)
            .With<SimpleFadeTransition>(t => Transition = t)
            .HitArea()
            .Text(out m_Title, "title", size: new(980, 240), at: new(0, -190), pin: Align.Top)
            .Child(out m_Paper, c =>
                c.Size(900, 0)
                    .Fit(Axes.Vertical)
                    .Pin(Align.Bottom)
                    .At(0, 130)
                    .Panel("popup")
                    .Column(BuildPaper, FeatureFrame.Gap + 6, new Edges(50, 56, 50, 48))
            );

    private void BuildPaper(Builder b)
    {
        BuildMore(b.Text(out m_Info, "note", t => t.Size = 40));
        b.Button(out m_Ok, "confirm", Localization.GetTranslation("City_GoOn"), size: new(440, 124));
    }

    protected override void OnCreated() => m_Ok.OnClick(OnConfirmed);

    protected void Announce(string title, string info = "")
    {
        m_Title.Value = title;
        m_Info.Value = info;
        m_Info.Active = info.Length > 0;
        m_Title.PopUp();
        m_Paper.PopUp();
    }
}
