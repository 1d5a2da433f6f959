/*
 * Lists the publisher's cohorts in one line, each followed by a comma, and leaves out those named
 * Control.
 */
namespace Tumbrix.DevTools;

/// <summary>Names the tests that this device takes part in.</summary>
public sealed class AbTestDisplay : Component
{
    [Inject]
    private IPublisher m_Publisher = null!;

    private Text m_Text = null!;

    protected override void Build(Builder b) => b.Size(900, 60).Text(out m_Text, "caption", size: new(900, 60));

    protected override void OnEnable()
    {
        // Registered as well as refreshed at once, since the cohorts may come later.
        m_Publisher.WhenReady(WhileOn, Refresh);
        Refresh();
    }

    private void Refresh() =>
        m_Text.Value = $"Ab tests: {string.Concat(m_Publisher.Cohorts.Where(name => name != "Control").Select(name => name + ","))} ";
}
