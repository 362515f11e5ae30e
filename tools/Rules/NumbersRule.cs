using System.Linq;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Kettlorum.Tools;

/// <summary>What the player reads is written as his language writes numbers. A plain string does not know it: 1500, or 1,500 to a German.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class NumbersRule() : Rule(plain)
{
    static readonly DiagnosticDescriptor plain = Error(
        "NUMBERS",
        "Whose numbers?",
        "Write 'label.Words = $\"...\"' or 'Numbers.Say(...)': a plain string does not know how the player's language writes numbers"
    );

    private protected override void Watch(AnalysisContext context)
    {
        context.RegisterOperationAction(CheckHole, OperationKind.Interpolation);
        context.RegisterOperationAction(CheckCall, OperationKind.Invocation, OperationKind.MethodReference);
        context.RegisterSyntaxNodeAction(CheckPercent, SyntaxKind.InterpolatedStringExpression);
    }

    static void CheckHole(OperationAnalysisContext context)
    {
        var hole = (IInterpolationOperation)context.Operation;
        // Words take their strings apart, and write each number themselves.
        if (
            hole.Parent
                is not IInterpolatedStringOperation { Parent: not IInterpolatedStringHandlerCreationOperation } text
            || !IsNumber(hole.Expression.Type)
        )
            return;
        var format = (hole.FormatString as ILiteralOperation)?.ConstantValue.Value as string ?? "";
        // "07" is no number but the face of a clock. Groups of three are for people, wherever the string goes.
        var isClock = format.Length > 1 && format.All(static sign => sign == '0');
        if (!isClock && (format.StartsWith("N") || format.StartsWith("#,") || IsRead(text)))
            context.ReportDiagnostic(Diagnostic.Create(plain, hole.Syntax.GetLocation()));
    }

    /// <summary>Seven digits are for saves and messages. A component shows, and whoever hands such a writer on means to.</summary>
    static void CheckCall(OperationAnalysisContext context)
    {
        var (method, isShown) = context.Operation is IInvocationOperation call
            ? (
                call.TargetMethod,
                IsRead(call) || call.Parent is IReturnOperation { Parent.Parent: IAnonymousFunctionOperation }
            )
            : (((IMethodReferenceOperation)context.Operation).Method, true);
        if (
            method is { Name: "Text", ContainingType.Name: "Numbers" }
            && (isShown || IsComponent(context.ContainingSymbol.ContainingType))
        )
            context.ReportDiagnostic(Diagnostic.Create(plain, context.Operation.Syntax.GetLocation()));
    }

    /// <summary>Whether there is a space before it, the language knows.</summary>
    static void CheckPercent(SyntaxNodeAnalysisContext context)
    {
        var parts = ((InterpolatedStringExpressionSyntax)context.Node).Contents;
        for (var i = 1; i < parts.Count; i++)
            if (
                parts[i - 1] is InterpolationSyntax
                && parts[i] is InterpolatedStringTextSyntax { TextToken.ValueText: var text }
                && text.StartsWith("%")
            )
                context.ReportDiagnostic(Diagnostic.Create(plain, parts[i].GetLocation()));
    }

    static bool IsComponent(ITypeSymbol? type)
    {
        for (; type is not null; type = type.BaseType)
            if (type.Name == "Component")
                return true;
        return false;
    }

    /// <summary>It goes to a label, into a gap of a text, or to somebody who asks for words.</summary>
    static bool IsRead(IOperation text)
    {
        var part = text;
        while (
            part.Parent
                is IConditionalOperation
                    or IBinaryOperation
                    or IConversionOperation
                    or ISwitchExpressionArmOperation
                    or ISwitchExpressionOperation
                    or ICoalesceOperation
                    or IInterpolationOperation
                    or IInterpolatedStringOperation { Parent: not IInterpolatedStringHandlerCreationOperation }
        )
            part = part.Parent;
        return part.Parent switch
        {
            ISimpleAssignmentOperation
            {
                Target: IPropertyReferenceOperation { Property: { Name: "Text", ContainingType.Name: "Label" } }
            } => true,
            IArgumentOperation { Parent: IObjectCreationOperation { Type.Name: "LocalizationReplaceDTO" } } => true,
            IArgumentOperation
            {
                Parent: IInvocationOperation { TargetMethod: { Name: "AppendFormatted", ContainingType.Name: "Words" } }
            } => true,
            _ => false,
        };
    }

    static bool IsNumber(ITypeSymbol? type) =>
        type?.SpecialType is >= SpecialType.System_SByte and <= SpecialType.System_Double;
}
