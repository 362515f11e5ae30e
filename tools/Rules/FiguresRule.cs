using System.Collections.Concurrent;
using System.Linq;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Kettlorum.Tools;

/// <summary>
/// Reports each value in GameConfig that nothing in the game reads, because changing a value there should change the
/// game. Unused values belong in src/Game/Unused.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class FiguresRule() : Rule(unread)
{
    static readonly DiagnosticDescriptor unread = Error(
        "FIGURES",
        "GameConfig value is never read",
        "GameConfig.{0} is never read; use it where the game needs this value, or move it to src/Game/Unused",
        WellKnownDiagnosticTags.CompilationEnd
    );

    private protected override void Watch(AnalysisContext context) =>
        context.RegisterCompilationStartAction(static start =>
        {
            if (
                start.Compilation.GetTypeByMetadataName("Kettlorum.Game.Core.GameConfig") is not { } config
                || !SymbolEqualityComparer.Default.Equals(config.ContainingAssembly, start.Compilation.Assembly)
            )
                return;
            var read = new ConcurrentDictionary<string, bool>();
            start.RegisterOperationAction(
                reference =>
                {
                    var field = ((IFieldReferenceOperation)reference.Operation).Field;
                    if (SymbolEqualityComparer.Default.Equals(field.ContainingType, config))
                        read[field.Name] = true;
                },
                OperationKind.FieldReference
            );
            start.RegisterCompilationEndAction(end =>
            {
                foreach (
                    var field in config
                        .GetMembers()
                        .OfType<IFieldSymbol>()
                        .Where(field =>
                            field.DeclaredAccessibility == Accessibility.Public && !read.ContainsKey(field.Name)
                        )
                )
                    if (WallsRule.FolderOf(field.Locations[0].SourceTree!) != WallsRule.Unused)
                        end.ReportDiagnostic(Diagnostic.Create(unread, field.Locations[0], field.Name));
            });
        });
}
