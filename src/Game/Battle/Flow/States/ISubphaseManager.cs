namespace Tumbrix.Battle;

/// <summary>Through which the states of play say where it stands.</summary>
public interface ISubphaseManager
{
    void ChangeSubPhase(GameSubPhase gameSubPhase);
}
