namespace Tumbrix.UI;

/// <summary>Keeps the finger away until some work has ended, well or not. What breaks on the way is told.</summary>
public static class Busy
{
    public static void While(UIFrame frame, Func<Task> work) => While(frame, frame.Open<LoadingUI>()!, work);

    public static void While(UIFrame frame, string message, Func<Task> work)
    {
        var popup = MessagePopup.On(frame);
        popup.ShowMessage(message, inputBlocked: true);
        While(frame, popup, work);
    }

    /// <param name="wait">It may stay, if the work has made a last word of it that holds nobody up.</param>
    public static async void While(UIFrame frame, UIScreenBase wait, Func<Task> work)
    {
        bool isBroken = false;
        try
        {
            await work();
        }
        catch (Exception e)
        {
            Log.Exception(e);
            isBroken = true;
        }
        if (wait is { Alive: true, HoldsInput: true })
            wait.UI_Close();
        if (isBroken && frame.Alive)
            frame.Open<ErrorPopup>();
    }
}
