namespace Tumbrix.UI;

/// <summary>The press is all that is waited for.</summary>
public sealed class OneClickAsyncButtonController : AsyncButtonControllerBase
{
    protected override void OnButtonClickedInternal() => Finished = true;
}
