namespace Tumbrix.Progression;

/// <summary>What missions, achievements and events are made of.</summary>
public sealed class TasksInstaller : Installer
{
    public override void Install(Bindings b)
    {
        b.Bind<TaskSignals>();
        b.Bind<ConditionFactory>();
        b.Bind<CounterFactory>();
        b.Bind<TaskFactory>();
        b.Bind<MissionFactory>();
    }
}
