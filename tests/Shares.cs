using System.Reflection;
using Xunit.Abstractions;
using Xunit.Sdk;

[assembly: CollectionBehavior(DisableTestParallelization = true)]
[assembly: TestFramework("Kettlorum.Tests.Shares", "Kettlorum.Tests")]

namespace Kettlorum.Tests;

/// <summary>
/// The engine is one world a process, so tests run one after the other, but in several processes side by side. Each takes its share of them,
/// told by <c>TEST_SHARE</c> ("3/8"); <c>Tests.csproj</c> starts them. Without it, all run here.
/// </summary>
public sealed class Shares(IMessageSink messages) : XunitTestFramework(messages)
{
    protected override ITestFrameworkExecutor CreateExecutor(AssemblyName assembly) => new Executor(assembly, SourceInformationProvider, DiagnosticMessageSink);

    sealed class Executor(AssemblyName assembly, ISourceInformationProvider sources, IMessageSink messages)
        : XunitTestFrameworkExecutor(assembly, sources, messages)
    {
        protected override void RunTestCases(IEnumerable<IXunitTestCase> tests, IMessageSink results, ITestFrameworkExecutionOptions options) =>
            base.RunTestCases(tests.Where(IsMine), results, options);
    }

    static readonly int[] share = [.. (Environment.GetEnvironmentVariable("TEST_SHARE") ?? "1/1").Split('/').Select(int.Parse)];

    // A test's identifier is a hash of its name, so every process deals alike, and the slow tests of one class are spread over all.
    static bool IsMine(IXunitTestCase test) => Convert.ToUInt32(test.UniqueID[..8], 16) % share[1] == share[0] - 1;
}
