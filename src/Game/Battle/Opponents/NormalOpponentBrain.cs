/*
 * Runs the enemy's side of a chunk's fight. Init picks the opponents of its team and a collection
 * of waves, and Tick then fires a wave whenever its time has come and moves the AI cannons. Shot
 * works out a wave's size, shares its units out among the opponents by weight and hands orders to
 * salvos, which are waiting routines on the controller. Each salvo fires volley by volley and
 * takes units from the shares in m_UnitsToSpawnPerSpawnpoint, which all salvos use together. Stop
 * ends the fight, though ForceShoot can still fire afterwards.
 */
using Tumbrix.Core;
using Tumbrix.Progression;

namespace Tumbrix.Battle;

/// <summary>
/// Decides when the enemy fires, how much, and from which opponent. Waves follow the player's own fire rate, the balance on the field and the length of
/// the fight, so that they press him without burying him.
/// </summary>
public sealed class NormalOpponentBrain(ProgressionManager progressionManager, CheatsManager cheats)
{
    /// <summary>Below it a wave is too small to bring a giant.</summary>
    private const float LeastGiants = 0.2f;

    /// <summary>Metres that an AI cannon goes to one side at most before it chooses again.</summary>
    private const float AIWay = 5;

    /// <summary>Salvos made before a fight, so that it makes none: one whose units another fired waits for a later wave, and a long fight has many of them.</summary>
    private const int Salvos = 16;

    /// <summary>
    /// Grows when all salvos are busy, and is emptied only by Clear.
    /// </summary>
    private readonly List<Salvo> m_Salvos = [];
    /// <summary>
    /// Units given to each opponent and not fired yet. Shot adds to them, TakeUnit takes away, and
    /// what is left carries over to later waves.
    /// </summary>
    private readonly Dictionary<Opponent, int> m_UnitsToSpawnPerSpawnpoint = [];
    private OpponentController m_Controller = null!;
    private OpponentData m_Data = null!;
    private Opponent[] m_Opponents = [];
    private IReadOnlyList<AIPlayerController> m_AIPlayers = [];
    private WeightedRandomizer<Opponent> m_WeightedOpponents = null!;
    private UnitWaveDataCollection m_WaveCollection = null!;
    private OpponentChampionsFireChance m_Champions;
    private double m_StartTime,
        m_NextShotTime,
        m_NextMoveTime;
    /// <summary>
    /// The cooldown is the pause drawn by the shot before; it sets the size of the next wave.
    /// </summary>
    private float m_CurrentAverageMultiplier,
        m_LastShotCooldown,
        m_CurrentProbabilityToShootChampion;
    /// <summary>
    /// Counts on past the end of the collection, because the champions' first wave is measured by
    /// it.
    /// </summary>
    private int m_CurrentWave;
    private bool m_Active;

    /// <summary>A chunk's fight begins.</summary>
    public void Init(
        OpponentController controller,
        IReadOnlyList<Opponent> opponents,
        LevelChunk chunk,
        float initialWaitingTime,
        OpponentChampionsFireChance opponentChampionsFireChance
    )
    {
        // Old salvos must stop before the opponents and their shares are replaced, since they read
        // both.
        Clear();
        m_Controller = controller;
        m_Data = controller.Data;
        m_Opponents = [.. opponents.Where(opponent => opponent.TeamId == controller.CrowdController.TeamID)];
        m_WeightedOpponents = new();
        m_UnitsToSpawnPerSpawnpoint.Clear();
        foreach (var opponent in m_Opponents)
        {
            m_WeightedOpponents.AddElement(opponent, m_Data.SpawnsWeights.GetWeight(opponent.SpawnPriority));
            m_UnitsToSpawnPerSpawnpoint[opponent] = 0;
        }
        m_CurrentAverageMultiplier = chunk.LDChunk is { OverrideDefaultAverageMultiplier: true } design
            ? design.OverrideAverageMultiplier
            : m_Data.AverageMultiplier;
        m_Champions = opponentChampionsFireChance;
        m_CurrentProbabilityToShootChampion = m_Champions.InitialProbabilityToShootChampion;

        // Needs m_Controller, on which the routines run.
        while (m_Salvos.Count < Salvos)
            AddSalvo();
        m_WaveCollection = ChooseWaves();
        m_CurrentWave = 0;
        // No shot came before the first wave, so half a drawn pause stands in and makes that wave
        // smaller.
        m_LastShotCooldown = Draw(m_WaveCollection.Waves[0].MinMaxWaitTime) * 0.5f;
        m_StartTime = Time.Now;
        m_NextShotTime = m_NextMoveTime = Time.Now + initialWaitingTime;
        m_Active = true;

        m_AIPlayers = chunk.LDChunk?.AIPlayers ?? [];
        foreach (var cannon in m_AIPlayers)
            cannon.Launch(controller.CrowdController);
        cheats.AddShortcut(Key.X, SpawnChampion);
    }

    public void Tick()
    {
        // Starts over after the last wave: with 3 waves, number 7 is index 1. Init must have run,
        // as it chooses the collection.
        var wave = m_WaveCollection.Waves[m_CurrentWave % m_WaveCollection.Waves.Length];
        if (m_Opponents.Length > 0 && m_NextShotTime < Time.Now)
        {
            Shot(wave, m_CurrentWave, WaveMultiplier(wave), forceShot: false);
            m_CurrentWave++;
        }
        if (m_AIPlayers.Count == 0 || m_NextMoveTime >= Time.Now)
            return;
        foreach (var cannon in m_AIPlayers)
        {
            cannon.SetMovement(new(Rng.Float(-AIWay, AIWay), 0, 0));
            // Refreshed with each move, so the cannons' charging follows fatigue and balance as
            // the waves do, but without the average multiplier.
            cannon.Shooter.CurrentChargeSpeedMultiplier = GetUnitMultiplier();
        }
        m_NextMoveTime = Time.Now + Draw(wave.MinMaxWaitTime) * 0.5f;
    }

    /// <summary>Fires a wave of somebody else's choosing at once, also while the brain rests.</summary>
    public void ForceShoot(UnitWaveData data)
    {
        // Leaves m_CurrentWave alone, but Shot sets the next shot time anew, so the regular wave
        // is put off. Before the first Init nothing happens.
        if (m_Controller is not null)
            Shot(data, m_CurrentWave, WaveMultiplier(data), forceShot: true);
    }

    public void Stop()
    {
        // The shortcut is taken off only if a fight was running, so a second Stop, or one before
        // Init, doesn't try to remove it.
        if (m_Active)
            cheats.RemoveShortcut(Key.X, SpawnChampion);
        m_Active = false;
        // A cannon may have been destroyed during the fight.
        foreach (var cannon in m_AIPlayers)
            if (cannon.IsAlive())
                cannon.Stop();
        Clear();
    }

    /// <summary>No wave that was planned fires any more.</summary>
    public void Clear()
    {
        foreach (var salvo in m_Salvos)
            salvo.Routine?.Stop();
        m_Salvos.Clear();
    }

    // The size of a wave

    public float GetUnitMultiplier() =>
        m_Controller is null
            ? 1
            : GetFatigueMultiplierPercent() * DynamicMultiplier() * m_Controller.DifficultyMultiplier * m_Controller.MobSpawnMultiplier;

    /// <summary>Long fights change the waves.</summary>
    public float GetFatigueMultiplierPercent()
    {
        float elapsed = (float)(Time.Now - m_StartTime);
        if (m_Data is null || elapsed < m_Data.StartFatigueTime)
            return 1;
        float length = m_Data.EndFatigueTime - m_Data.StartFatigueTime;
        // From 60 to 120 seconds, 90 is halfway. If the curve answers 0.5 there and the effect
        // runs from 1 to 0.6, waves shrink to 0.8. Where start and end coincide, the full effect
        // comes at once instead of a division by zero.
        float effect = Num.Clamp01(m_Data.FatigueEffectOverTime.At(length > 0 ? Num.Clamp01((elapsed - m_Data.StartFatigueTime) / length) : 1));
        return m_Data.MinMaxFatigueEffect.X + effect * (m_Data.MinMaxFatigueEffect.Y - m_Data.MinMaxFatigueEffect.X);
    }

    /// <summary>Waves follow the balance of the two crowds.</summary>
    public float DynamicMultiplier()
    {
        // Enemy units to each of the player's: 60 against 20 is 3. Both sides count as 1 at least,
        // so an empty field divides by no zero.
        float ratio =
            (float)Math.Max(m_Controller.CrowdController.CurrentUnitCount, 1) / Math.Max(m_Controller.HumanPlayerCrowd?.CurrentUnitCount ?? 0, 1);
        var mechanic = ratio >= 1 ? m_Data.OverwhelmMechanic : m_Data.UnderwhelmMechanic;
        if (Time.Now <= m_StartTime + m_Data.TimeBeforeDynamicMechanic)
            return 1;
        float least = mechanic.MinMaxRequirement.X;
        // X is where the mechanic sets in, from above or from below. For an underwhelm range from
        // 0.5 down to 0.1, a ratio of 0.6 changes nothing and 0.3 lies halfway. An even balance
        // gives 1.
        return ratio > 1 && ratio >= least || ratio < 1 && ratio <= least ? mechanic.GetForce(ratio) : 1;
    }

    /// <summary>
    /// Opponents' lives are scaled by the same ShootMultiplier, so fire and life change together.
    /// </summary>
    private float WaveMultiplier(UnitWaveData wave) =>
        Draw(wave.MinMaxWaveSizeMultiplier) * (GetUnitMultiplier() * m_CurrentAverageMultiplier) * GeneralSettings.ShootMultiplier;

    private UnitWaveDataCollection ChooseWaves()
    {
        int level = progressionManager.Level;
        var fitting = m_Data.WavesCollection.Where(waves => waves.IsInLevelRange(level)).ToArray();
        if (fitting.Length > 0)
            return fitting.GetRandomValue()!;
        Log.Error("Couldn't find a suitable WaveCollection!!", m_Controller);
        // A collection outside its level range is better than none, since Init reads its first
        // wave straight away.
        return m_Data.WavesCollection.GetRandomValue()!;
    }

    // Firing

    private void Shot(UnitWaveData wave, int waveCount, float multiplier, bool forceShot)
    {
        // Matches what the player charges in the last pause: 4 a second over 3 seconds at 0.8 is
        // 9.6, so 9 units. This must come before the next line overwrites that pause.
        int units = (int)MathF.Floor(m_Controller.HumanPlayerChargeSpeed * m_LastShotCooldown * multiplier);
        m_LastShotCooldown = Draw(wave.MinMaxWaitTime);
        // The pause counts from the end of the firing: 9 units at 0.2 seconds and a pause of 2.5
        // make 4.3 seconds.
        m_NextShotTime = Time.Now + wave.ShotSpeed * units + m_LastShotCooldown;
        for (int i = 0; i < units; i++)
            if (m_WeightedOpponents.TakeOne() is { } opponent)
                m_UnitsToSpawnPerSpawnpoint[opponent]++;

        if (OpponentController.UseGiantEnemies)
        {
            // Dividing by the average takes it out of the multiplier again, so that giants follow
            // the other factors. 1.2 over 0.8 is 1.5; with 1 drawn, that rounds up to 2 giants.
            float scaled = multiplier / m_Data.AverageMultiplier * Rng.Int((int)wave.MinMaxGiants.X, (int)wave.MinMaxGiants.Y);
            if (scaled > LeastGiants)
            {
                int giants = (int)MathF.Ceiling(scaled);
                // Giants come out of the wave's units and not on top: 9 units with 2 giants leave
                // 7 mobs. An order of zero or less fires nothing.
                units -= giants;
                Start(new(giants, AreGiants: true, DrawChampion(waveCount), wave.ShotSpeed, forceShot));
            }
        }

        Start(new(units, AreGiants: false, HasChampion: false, wave.ShotSpeed, forceShot));
    }

    /// <summary>A salvo that has fired its last order takes the next one.</summary>
    private void Start(Order order)
    {
        foreach (var salvo in m_Salvos)
        {
            // Must be set before the wake, as the routine reads it on waking. A busy salvo isn't
            // disturbed, because Fire has copied its own order.
            salvo.NextOrder = order;
            if (salvo.Routine?.Wake() == true)
                return;
        }
        var added = AddSalvo();
        added.NextOrder = order;
        added.Routine!.Wake();
    }

    private Salvo AddSalvo()
    {
        var salvo = new Salvo();
        m_Salvos.Add(salvo);
        salvo.Routine = m_Controller.Run(Fire(salvo));
        return salvo;
    }

    /// <summary>Each volley has at most one unit from each opponent.</summary>
    private IEnumerator<Wait> Fire(Salvo salvo)
    {
        while (true)
        {
            yield return Wait.Woken;
            var (count, areGiants, hasChampion, gap, forceShot) = salvo.NextOrder;
            while (count > 0)
            {
                foreach (var opponent in m_Opponents)
                {
                    if (!TakeUnit(opponent, forceShot))
                        continue;
                    if (hasChampion)
                        opponent.Shooter.FireChampion();
                    else if (areGiants)
                        opponent.Shooter.FireGiant();
                    else
                        opponent.Shooter.FireDefaultUnit(null);
                    // Only the first unit fired for the order is the champion; the rest are
                    // giants.
                    hasChampion = false;
                    count--;
                }
                // Waits even if no opponent could fire. Without it, an order whose units are all
                // gone would loop for ever within one step.
                yield return Wait.Seconds(gap);
            }
        }
    }

    /// <summary>Also what an earlier wave left to an opponent counts.</summary>
    private bool TakeUnit(Opponent opponent, bool forceShot)
    {
        // A forced order fires after Stop too, but still needs a living, active opponent with
        // units left.
        if ((!m_Active && !forceShot) || !opponent.IsAlive() || !opponent.IsActive || m_UnitsToSpawnPerSpawnpoint[opponent] <= 0)
            return false;
        m_UnitsToSpawnPerSpawnpoint[opponent]--;
        return true;
    }

    /// <summary>
    /// Asked only for waves with giants, so only those raise the chance. From 0.1 with steps of
    /// 0.15 it goes 0.1, 0.25, 0.4, and falls back to 0.1 after a champion.
    /// </summary>
    private bool DrawChampion(int waveCount)
    {
        if (!m_Champions.CanShootChampions || waveCount < m_Champions.WavesUntilCanShootFirstChampions)
            return false;
        bool shoot = m_CurrentProbabilityToShootChampion >= Rng.Float(0, 1);
        m_CurrentProbabilityToShootChampion = shoot
            ? m_Champions.InitialProbabilityToShootChampion
            : m_CurrentProbabilityToShootChampion + m_Champions.ProbabilityIncreaseToShootChampion;
        return shoot;
    }

    /// <summary>
    /// Goes past the chance and the shares: the first opponent fires at once.
    /// </summary>
    private void SpawnChampion()
    {
        if (m_Champions.CanShootChampions && m_Opponents.Length > 0)
            m_Opponents[0].Shooter.FireChampion();
    }

    private static float Draw(Vector2 pair) => Rng.Float(pair.X, pair.Y);

    /// <summary>The mobs of a wave, or its giants, of which the first may be a champion.</summary>
    private readonly record struct Order(int Count, bool AreGiants, bool HasChampion, float Gap, bool ForceShot);

    /// <summary>
    /// A class, so that Start and the running Fire routine see the same NextOrder.
    /// </summary>
    private sealed class Salvo
    {
        public Order NextOrder;
        public Routine? Routine;
    }
}
