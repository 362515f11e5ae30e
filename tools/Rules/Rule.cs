using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Kettlorum.Tools;

/// <summary>
/// A rule for the game's own source, which the compiler checks. Violations are errors, and the message says what to do.
/// </summary>
public abstract class Rule(params DiagnosticDescriptor[] errors) : DiagnosticAnalyzer
{
    public sealed override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics { get; } = [.. errors];

    public sealed override void Initialize(AnalysisContext context)
    {
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.EnableConcurrentExecution();
        Watch(context);
    }

    private protected abstract void Watch(AnalysisContext context);

    private protected static DiagnosticDescriptor Error(
        string id,
        string title,
        string message,
        params string[] tags
    ) => new(id, title, message, "Game", DiagnosticSeverity.Error, isEnabledByDefault: true, customTags: tags);
}
