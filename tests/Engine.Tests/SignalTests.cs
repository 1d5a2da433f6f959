/*
 * Checks that listening to a Signal ends with the lifetime it is tied to. Purse listens with
 * itself until it is destroyed and with WhileOn while it is switched on; Ledger listens with the
 * Lifetime handed to its constructor. The handlers write to Bank.Heard, and the local Heard()
 * empties that list, so each check sees only what came since the last.
 */
namespace Tumbrix.Engine.Tests;

public class SignalTests
{
    private sealed class Bank
    {
        public readonly Signal Changed = new();
        public readonly Signal<int> Paid = new();
        public readonly List<string> Heard = [];
    }

    private sealed class Purse : Component
    {
        [Inject]
        private Bank m_Bank = null!;

        protected override void OnCreate()
        {
            // The argument now calls the handler at once, and first does so with the value 7:
            // hence "purse" and "purse 7" right after Create.
            m_Bank.Changed.Listen(this, () => m_Bank.Heard.Add("purse"), now: true);
            m_Bank.Paid.Listen(this, sum => m_Bank.Heard.Add($"purse {sum}"), first: 7);
        }

        protected override void OnEnable() => m_Bank.Changed.Listen(WhileOn, () => m_Bank.Heard.Add("open purse"));

        protected override void OnDisable() => m_Bank.Changed.Invoke();

        protected override void OnDestroy() => m_Bank.Changed.Invoke();
    }

    private interface ILedger;

    private sealed class Ledger : ILedger
    {
        public Ledger(Bank bank, Lifetime lifetime) => bank.Changed.Listen(new(lifetime), () => bank.Heard.Add("ledger"));
    }

    [Fact]
    public void ListeningEndsWithWhoeverListens()
    {
        using var run = Headless.Start();
        var bank = new Bank();
        var purse = run.Create<Purse>(b =>
        {
            b.Instance(bank);
            b.Export<ILedger>(inner => inner.Bind<Ledger>().Interfaces().Eager());
        });
        Assert.Equal(["purse", "purse 7"], Heard());

        bank.Changed.Invoke();
        bank.Paid.Invoke(2);
        // The ledger comes first because Eager has it built, and listening, before OnCreate of the
        // purse.
        Assert.Equal(["ledger", "purse", "open purse", "purse 2"], Heard());

        // It is switched off, and hears itself no more while it says so.
        purse.Active = false;
        Assert.Equal(["ledger", "purse"], Heard());
        purse.Active = true;
        bank.Changed.Invoke();
        Assert.Equal(["ledger", "purse", "open purse"], Heard());

        purse.DestroyNow();
        // The call in OnDisable still reaches the purse, the one in OnDestroy only the ledger:
        // what listens with the purse itself is cut off before OnDestroy runs.
        Assert.Equal(["ledger", "purse", "ledger"], Heard());
        bank.Changed.Listen(purse, () => bank.Heard.Add("a ghost"));
        bank.Changed.Invoke();
        Assert.Equal(["ledger"], Heard());

        // The ledger outlives the purse and goes only with the scene.
        Scenes.Unload(purse.Scene!.Number);
        run.Frames();
        bank.Changed.Invoke();
        Assert.Empty(Heard());

        string[] Heard()
        {
            string[] heard = [.. bank.Heard];
            bank.Heard.Clear();
            return heard;
        }
    }
}
