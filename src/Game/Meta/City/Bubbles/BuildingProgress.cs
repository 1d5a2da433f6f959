using Tumbrix.Core;
using Tumbrix.Shop;
using Tumbrix.UI;

namespace Tumbrix.Meta;

/// <summary>A job at work: the time that is left, and a video that shortens it. The last minute is free.</summary>
public sealed class BuildingProgress : Component
{
    private static readonly TimeSpan s_FreeAccelerateTimeInterval = TimeSpan.FromSeconds(60);

    public float Width = 236;

    /// <summary>Bar and button side by side, for a sheet.</summary>
    public bool IsWide;

    private FillBar m_Bar = null!;
    private RewardedVideoButton m_Video = null!;
    private Button m_Free = null!;
    private Job? m_Job;

    private LocalizedTimer Timer => field ??= new(this);

    protected override void Build(Builder b)
    {
        if (IsWide)
            b.Size(Width, 96).Row(c => BuildParts(c, new(Width - 306, 56), new(280, 96), "small"), gap: FeatureFrame.Gap);
        else
            b.Size(Width, 124).Column(c => BuildParts(c, new(Width, FillBar.Height), new(Width, 76), "low"), gap: 8);
    }

    private void BuildParts(Builder b, Vector2 bar, Vector2 button, string style) =>
        b.FillBar(out m_Bar, "sun", size: bar)
            .VideoButton(out m_Video, "", $"{style}-video", "-", x => x.DisableAfterWatch = false, size: button)
            .Button(out m_Free, $"{style}-confirm", Localization.GetTranslation("Kit_Free"), "icons/speed", size: button);

    protected override void OnCreate()
    {
        m_Video.Init(Accelerate);
        m_Free.OnClick(Accelerate);
    }

    protected override void OnUpdate()
    {
        if (m_Job is null)
            return;
        Timer.UpdateTime();
        ShowProgress(m_Job);
    }

    /// <summary>Hidden without a job.</summary>
    public void Show(Job? job)
    {
        m_Job = job;
        Active = job is not null;
        if (job is null)
            return;
        m_Video.OverrideType(job.JobTrackingType);
        m_Video.Button.Caption = Localization.Compose(() => "-" + LocalizedRemainingTime.GetLocalizedTimeFromSeconds(job.Config.AccTime));
        Timer.Init(job.GetRemainingTime, ShowTime, ShowTime, FormatStyle.TwoFromDayToSecond);
        ShowTime();
        ShowProgress(job);
    }

    private void ShowProgress(Job job)
    {
        // In steps that can be seen, so that a job of hours doesn't redraw the canvas in every frame.
        m_Bar.Fraction = MathF.Floor(job.Progress * 200) / 200;
        m_Free.Active = job.GetRemainingTime() <= s_FreeAccelerateTimeInterval;
        m_Video.Active = !m_Free.Active;
    }

    private void ShowTime() => Timer.ShowIn(m_Bar.Label);

    private void Accelerate() => m_Job?.Accelerate();
}
