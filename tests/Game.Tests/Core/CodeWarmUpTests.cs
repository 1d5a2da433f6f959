using System.Runtime.InteropServices;
using Tumbrix.Shell;

namespace Tumbrix.Tests;

public class CodeWarmUpTests
{
    /// <summary>The engine has such functions, too: each system has libraries that the others lack.</summary>
    private static class ForAnotherSystem
    {
        [DllImport("a-library-of-another-system")]
        public static extern int Function();
    }

    [Fact]
    public void Code_for_another_system_is_left_alone() => CodeWarmUp.Compile(typeof(ForAnotherSystem), null);
}
