/*
 * Gives testers direct access to coins, level, unit limit, language and the saved data. The
 * members pass straight on to the game's managers and static settings; the language chosen here is
 * the one thing kept.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.Simulation;

namespace Tumbrix.DevTools;

/// <summary>What testers need most: coins, the level, the language, and a new beginning.</summary>
public sealed class GameplayCheats(IDebugProgressionManager progression, CurrencyManager currency)
{
    public enum SystemLanguage
    {
        English,
        German,
        Spanish,
        French,
        Indonesian,
        Italian,
        Portuguese,
    }

    /// <summary>
    /// Indexed by the value of SystemLanguage, so both lists must keep the same order: Spanish is 2
    /// and gives ES.
    /// </summary>
    private static readonly string[] s_LanguageCodes = ["EN", "DE", "ES", "FR", "ID", "IT", "PT"];

    public int UnitsLimit
    {
        get => GameController.UNITS_LIMIT;
        set => GameController.UNITS_LIMIT = value;
    }

    public void AddCurrency() => currency.AddCoins(1000, EGameLocation.cheating);

    public void GiveCoins() => currency.AddCoins(10_000, EGameLocation.cheating);

    /// <summary>
    /// Takes exactly what is held, which leaves no coins.
    /// </summary>
    public void ClearCurrency() => currency.RemoveCoins(currency.Coins, EGameLocation.cheating);

    public int PlayerLevel
    {
        get => progression.Debug_Level;
        set => progression.Debug_Level = value;
    }

    /// <summary>Settings, records and the local server's data all lie in the data folder.</summary>
    public void ResetSave()
    {
        // The erasing has to be requested before the game is told to quit.
        Files.EraseAtEnd();
        App.Quit();
    }

    public string CurrentLanguage => Localization.LanguageCode;

    /// <summary>
    /// Remembers the last choice made here and starts at English; CurrentLanguage tells what is in
    /// use.
    /// </summary>
    public SystemLanguage Language
    {
        get;
        set
        {
            field = value;
            Localization.SetLanguage(s_LanguageCodes[(int)value]);
        }
    }
}
