# Sourced for programs with much memory: their heap comes in large pages, and in large steps. The compiler needs a
# quarter less time, and a frame with 300 units a tenth.
export GLIBC_TUNABLES=glibc.malloc.hugetlb=1:glibc.malloc.top_pad=67108864
