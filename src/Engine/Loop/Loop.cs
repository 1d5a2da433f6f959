/*
 * Drives the engine on one thread: Begin claims it, Frame is then called once per frame, and End
 * tears everything down. Frame takes in outside answers, scene changes and queued work, runs the
 * due physics steps, then input, updates, motion and layout, and lastly clean-up, saving and
 * drawing. The order matters, since later calls use what earlier ones left in shared statics such
 * as Time.
 */
namespace Tumbrix.Engine;

/// <summary>One frame, from top to bottom. Every part of the engine has its place here and nowhere else.</summary>
internal static class Loop
{
    public static void Begin()
    {
        MainThread.Claim();
        MainQueue.Install();
    }

    public static void Frame(float realDelta, bool draw)
    {
        Async.AwaitOutside();
        Profile.Watcher?.BeforeFrame();
        Scenes.Apply();
        int steps = Time.Advance(realDelta);
        MainQueue.Current.Run();
        Log.RaiseQueued();

        // From a fresh clock at scale 1 with steps of 0.02, a frame of 0.05 gives two steps:
        // hasMore is true, then false. Half a step stays due.
        for (int i = 0; i < steps; i++)
            using (Profile.Mark("Step"))
                Step(hasMore: i + 1 < steps);
        // Steps set Time.Delta to their own length; this restores the frame's for the updates
        // below.
        Time.LeaveSteps();

        Input.Poll();
        DebugPanelView.Poll();
        Ui.SendPointer();
        Scenes.Tick();
        using (Profile.Mark("Update"))
            Updates.Run(Hooks.Update);
        Routines.Poll(WaitKind.Frame);
        Async.Poll();
        using (Profile.Mark("Motion"))
            Motion.Run();
        Sound.Run();
        using (Profile.Mark("Particles"))
            Particles.RunAll();
        VirtualCamera.RunAll();
        Updates.Run(Hooks.LateUpdate);

        Scroll.Run();
        using (Profile.Mark("Layout"))
            Ui.Layout();
        Routines.Poll(WaitKind.EndOfFrame);
        // Laid out again, so that what end-of-frame routines changed is in place before drawing.
        Ui.Layout();
        Graveyard.BuryAll();
        Updates.CloseGaps();
        Content.ReleaseAsked();
        Updates.RunStarts();
        Saves.Commit();
        if (draw || Profile.Watcher?.WantsDrawLists() == true)
            using (Profile.Mark("Draw"))
                Renderer.Draw();
        Profile.Watcher?.AfterFrame();
    }

    private static void Step(bool hasMore)
    {
        Time.EnterStep(hasMore);
        Physics.BeginStep();
        Motion.Step();
        Physics.Step();
        Updates.Run(Hooks.Step);
        Routines.Poll(WaitKind.Step);
        Physics.EndStep();
    }

    /// <summary>Ends all scenes and puts every static of the engine back to where a new process has it.</summary>
    public static void End()
    {
        // Scenes close and saves are flushed before any reset, while the parts they use still have
        // their state.
        Scenes.CloseAll();
        Graveyard.BuryAll();
        Saves.Flush();
        Scenes.Reset();
        Updates.Reset();
        Routines.Reset();
        Async.Reset();
        Graveyard.Reset();
        Layers.Reset();
        Motion.Reset();
        Physics.Reset();
        Sound.Reset();
        Input.Reset();
        Ui.Reset();
        Renderer.Reset();
        Content.Reset();
        Prefs.Reset();
        Saves.Reset();
        Secrets.Reset();
        Files.Reset();
        Screen.Reset();
        Quality.Reset();
        Device.Reset();
        Profile.Reset();
        DebugPanel.Reset();
        DebugPanelView.Reset();
        App.Reset();
        Time.Reset();
        Log.Reset();
        MainThread.Release();
    }
}
