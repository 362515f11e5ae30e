using System.Reflection;
using Xunit.Abstractions;
using Xunit.Sdk;

[assembly: CollectionBehavior(DisableTestParallelization = true)]
[assembly: TestFramework("Kettlorum.Tests.Shares", "Kettlorum.Tests")]
[assembly: TestCollectionOrderer("Kettlorum.Tests.Shares+Round", "Kettlorum.Tests")]

namespace Kettlorum.Tests;

/// <summary>
/// The engine is one world a process, so tests run one after the other, but in several processes side by side. <c>Tests.csproj</c> starts them, each
/// with a <c>TEST_SHARE</c>: "3/8@folder". The third of eight begins after two eighths of all classes, goes round once, and runs whatever nobody has
/// taken yet: who takes a test leaves a file of its name in that folder. So what is alike mostly meets the same process, which has compiled and read
/// it already, and all are done at the same time. Without it, all tests run here.
/// </summary>
public sealed class Shares(IMessageSink messages) : XunitTestFramework(messages)
{
    static readonly string? share = Environment.GetEnvironmentVariable("TEST_SHARE");

    protected override ITestFrameworkExecutor CreateExecutor(AssemblyName assembly) =>
        share is null ? base.CreateExecutor(assembly) : new Executor(assembly, SourceInformationProvider, DiagnosticMessageSink);

    sealed class Executor(AssemblyName assembly, ISourceInformationProvider sources, IMessageSink messages)
        : XunitTestFrameworkExecutor(assembly, sources, messages)
    {
        protected override async void RunTestCases(IEnumerable<IXunitTestCase> tests, IMessageSink results, ITestFrameworkExecutionOptions options)
        {
            using var runner = new Runner(TestAssembly, tests, DiagnosticMessageSink, results, options);
            await runner.RunAsync();
        }
    }

    sealed class Runner(ITestAssembly assembly, IEnumerable<IXunitTestCase> tests, IMessageSink messages, IMessageSink results, ITestFrameworkExecutionOptions options)
        : XunitTestAssemblyRunner(assembly, tests, messages, results, options)
    {
        readonly string taken = share!.Split('@', 2)[1];

        protected override async Task<RunSummary> RunTestCollectionAsync(IMessageBus bus, ITestCollection collection, IEnumerable<IXunitTestCase> tests, CancellationTokenSource stop)
        {
            var all = new RunSummary();
            foreach (var test in tests)
                if (Take(test)) all.Aggregate(await base.RunTestCollectionAsync(bus, collection, [test], stop));
            return all;
        }

        bool Take(IXunitTestCase test)
        {
            try
            {
                using var file = new FileStream(Path.Combine(taken, test.UniqueID), FileMode.CreateNew);
                return true;
            }
            catch (IOException) when (File.Exists(Path.Combine(taken, test.UniqueID))) { return false; }
        }
    }

    public sealed class Round : ITestCollectionOrderer
    {
        public IEnumerable<ITestCollection> OrderTestCollections(IEnumerable<ITestCollection> collections)
        {
            var classes = collections.OrderBy(static one => one.DisplayName, StringComparer.Ordinal).ToList();
            var place = (share ?? "1/1").Split('@')[0].Split('/').Select(int.Parse).ToArray();
            var first = classes.Count * (place[0] - 1) / place[1];
            return [.. classes[first..], .. classes[..first]];
        }
    }
}
