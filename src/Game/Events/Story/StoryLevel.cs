/*
 * Joins a level's fixed settings to its saved state, and saves at each change of state.
 */
namespace Tumbrix.Events;

public sealed class StoryLevel(StoryLevelSettings settings, LevelData data, Action save)
{
    public StoryLevelSettings Settings => settings;
    public ELevelState State => data.State;
    /// <summary>
    /// A level that was won is Completed and can't be played until a new tier unlocks it.
    /// </summary>
    public bool CanBePlayed => State is ELevelState.Unlock or ELevelState.Played;

    /// <summary>A further try is cheaper than the first.</summary>
    public int GetCost(int tier) => settings.GetCost(tier, replay: State == ELevelState.Played);

    public void SetState(ELevelState state)
    {
        data.State = state;
        save();
    }
}
